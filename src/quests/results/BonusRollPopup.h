#pragma once

#include "engine/interface/Label.h"
#include "quests/results/QuestAdOffer.h"

// Offers three times a won quest's gold.
class BonusRollPopup : public QuestAdOffer {
public:
	using Window::Show;
	void Show(int gold, Action<> giveBonus);

private:
	Ref<Label> m_goldAmount;

	FIELDS(BonusRollPopup, m_goldAmount)
};
