#pragma once

#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

// Offers to replace all waiting quests at once, for gems.
class RefreshQuestsPopup : public Window {
public:
	// Not while the player is taught, whose quests are chosen.
	void Show() override;
	void TryToRefreshQuest();

private:
	bool canAfford() const;

	Ref<Label> m_gemButtonText, m_getQuestText;
	int m_gemRefreshCost = 3;

	FIELDS(RefreshQuestsPopup, m_gemButtonText, m_getQuestText, m_gemRefreshCost)
	OPERATIONS(RefreshQuestsPopup, TryToRefreshQuest)
};
