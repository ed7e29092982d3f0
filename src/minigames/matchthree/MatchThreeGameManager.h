#pragma once

#include "engine/animate/Animator.h"
#include "frame/bars/ProgressBar.h"
#include "frame/sound/Sound.h"

class MatchThreeBoardManager;

// One game of match-three: a number of moves, and the score that they bring. The shown score runs after the real one,
// and lights the trophies along its bar.
class MatchThreeGameManager : public Component {
public:
	// Tells "minigame" of each finished game.
	static inline Event<std::string> OnMatchThreeOver;

	void StartGame();
	// Until the last move is made. Its cascade still counts.
	bool isRunning() const { return m_currentMoves > 0; }
	// Once the last move is made. What it still brings comes at once.
	void EndGame();
	// Tells the final score.
	Event<int> OnGameOver;

private:
	void created() override;
	void RemoveMove();
	void AddScore(int score);
	Task ScoreChangeRoutine();
	void showScore(int score);
	Task WaitForGameOver();

	Ref<MatchThreeBoardManager> m_board;
	Ref<Label> m_moveCounterText, m_scoreText;
	Ref<ProgressBar> m_scoreProgressBar;
	std::vector<Ref<Animator>> m_progressTrophies; // for the highest thresholds
	Ref<Sound> m_trophySound;
	float m_scoreChangeMaxTime = 1;

	int m_currentMoves = 0, m_score = 0, m_currentScoreTextValue = 0;
	double startTime = 0, endTime = 0;
	Ref<RunningTask> m_countingUp, m_ending;

	FIELDS(MatchThreeGameManager, m_board, m_moveCounterText, m_scoreText, m_scoreProgressBar, m_progressTrophies,
	       m_trophySound, m_scoreChangeMaxTime)
};
