#pragma once

#include "engine/interface/Label.h"
#include "frame/widgets/RowList.h"
#include "quests/results/QuestAdOffer.h"

class Quest;

// Offers a lost quest's one second try, and shows what that could still win.
class RetryQuestPopup : public QuestAdOffer {
public:
	using Window::Show;
	void Show(const Quest& lost, Action<> retry);

private:
	Ref<Label> m_successChance;
	Ref<RowList> m_rewardHolder;

	FIELDS(RetryQuestPopup, m_successChance, m_rewardHolder)
};
