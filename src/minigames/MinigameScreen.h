#pragma once

#include "minigames/MinigameResultPopup.h"

// The base screen of a minigame's scene, and the way through it: the start page, the table on which the game is played,
// the result, and from there another game or the hall. Whoever leaves while there are moves left is warned first; after
// the last one nothing can be lost any more.
class MinigameScreen : public Window {
public:
	// From the start page, and again from the result.
	void StartGame();
	void Leave();

protected:
	// The table is shown by now.
	virtual void beginGame() = 0;
	// Whether the last move is made. What it has set off may still go on.
	virtual bool isDecided() const = 0;
	// Comes to the score that the moves have earned, and calls endGame.
	virtual void settleGame() = 0;
	// Ends a game that is decided and not paid yet. False for any other.
	bool finishGame();
	static bool isMinimised();
	// Pays and saves, with all that the game has noted in the player's record.
	void endGame(const Reward& prize, const std::vector<MinigameResultPopup::Result>& results);
	// An empty text for a player who has no best result yet.
	void showBest(const std::string& text);

private:
	void quitting() override;

	Ref<Object> m_startMenuParent, m_highscoreFrame;
	Ref<Window> m_table, m_exitWarningPopup;
	Ref<MinigameResultPopup> m_gameFinishedPopup;
	Ref<Sound> m_clickSound;
	std::string m_leaveAdId;

	bool m_isPrizeAtStake = false;

	FIELDS(MinigameScreen, m_startMenuParent, m_highscoreFrame, m_table, m_exitWarningPopup, m_gameFinishedPopup,
	       m_clickSound, m_leaveAdId)
	OPERATIONS(MinigameScreen, StartGame, Leave)
};
