#pragma once

#include "minigames/MinigameScreen.h"

class MatchThreeGameManager;

// What stands around a game of match-three: the best score so far, and the prize for the threshold that a game reaches.
class MatchThreeMenuManager : public MinigameScreen {
	void started() override;
	void beginGame() override;
	bool isDecided() const override;
	void settleGame() override;
	void ShowGameOver(int endScore);

	Ref<MatchThreeGameManager> m_gameManager;
	Ref<Sound> m_winSound;

	FIELDS(MatchThreeMenuManager, m_gameManager, m_winSound)
};
