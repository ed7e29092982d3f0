/*
 * Counts down the moves of a game, adds up its score and reports the result. The board drives it:
 * a move reaches RemoveMove and points reach AddScore, which starts a count that brings the shown
 * number up to the real one. The last move starts a wait for the cascade and the count, and
 * EndGame follows. StartGame has to come first, as it sets the moves and resets the score.
 */
#include "minigames/matchthree/MatchThreeGameManager.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "frame/sound/SoundManager.h"
#include "minigames/matchthree/MatchThreeBoardManager.h"
#include "services/AnalyticsManager.h"

#include <cmath>

LISTED(MatchThreeGameManager)

void MatchThreeGameManager::created() {
	m_board->OnMove.add(this, &MatchThreeGameManager::RemoveMove);
	m_board->OnScore.add(this, &MatchThreeGameManager::AddScore);
}

void MatchThreeGameManager::StartGame() {
	startTime = Time::now();
	m_currentMoves = MinigameSettings::instance().m_matchThreeMoves;
	if (Player::instance().tutManager.m_isTutorial) m_currentMoves /= 2;
	m_moveCounterText->setText(joined(m_currentMoves));
	showScore(m_score = 0);
	m_board->SetupGame();
}

void MatchThreeGameManager::RemoveMove() {
	m_moveCounterText->setText(joined(--m_currentMoves));
	m_moveCounterText->find<Animator>()->setTrigger("Punch");
	if (isRunning()) return;
	// Taken at the last move, so the played time leaves out the cascade that follows.
	endTime = Time::now();
	m_ending = start(WaitForGameOver());
}

void MatchThreeGameManager::AddScore(int score) {
	m_score += score;
	if (m_countingUp) m_countingUp->stop();
	m_countingUp = start(ScoreChangeRoutine());
}

Task MatchThreeGameManager::ScoreChangeRoutine() {
	// Counting starts from the number on display, so a count that was cut short goes on without a
	// jump. From 40 towards 100, half the time shows 70.
	const int from = m_currentScoreTextValue;
	for (double time = 0; time < m_scoreChangeMaxTime; time += Time::frame()) {
		co_await nextFrame();
		showScore(from + static_cast<int>((m_score - from) * time / m_scoreChangeMaxTime));
	}
	showScore(m_score);
}

void MatchThreeGameManager::showScore(int score) {
	const std::vector<int>& tiers = MinigameSettings::instance().m_matchThreeScoreTier;
	const auto shareOf = [&](int points) { return static_cast<float>(points) / static_cast<float>(tiers.back()); };
	m_currentScoreTextValue = score;
	m_scoreText->setText(ZevUtil::displayNumber(score));
	m_scoreProgressBar->UpdateBar(static_cast<float>(score), static_cast<float>(tiers.back()), false);

	// The trophies belong to the last thresholds: with five tiers and three trophies, the first
	// trophy takes the third tier. There must not be more trophies than tiers.
	auto threshold = tiers.end() - std::ssize(m_progressTrophies);
	for (const Ref<Animator>& trophy : m_progressTrophies) {
		const Vec2 onBar{shareOf(*threshold), 1};
		const bool isWon = score >= *threshold++;
		// The flag still holds the previous state here, so the sound plays on the crossing and not
		// at each step of the count.
		if (isWon && !trophy->getBool("Unlocked")) SoundManager::instance().Play(m_trophySound);
		trophy->setBool("Unlocked", isWon);
		trophy->object()->setAnchors(onBar, onBar);
	}
}

Task MatchThreeGameManager::WaitForGameOver() {
	co_await seconds(1);
	co_await until([this] { return m_board->isFree() && !m_countingUp; });
	co_await seconds(m_board->layout().matchEffectTime);
	EndGame();
}

void MatchThreeGameManager::EndGame() {
	// The menu can also call this during the wait; stopping that task keeps the game from ending
	// twice.
	m_ending->stop();
	while (!m_board->isFree()) m_board->rules().advance(1);
	// The cascade that was just run through may have started a new count, so it is stopped before
	// the final score is written.
	if (m_countingUp) m_countingUp->stop();
	showScore(m_score);
	const long played = std::lrint(endTime - startTime);
	AnalyticsManager::LogFirebaseEvent("match_three_result", {{"score", m_score}, {"time", played}});
	OnMatchThreeOver(MissionBase::ActionStrings::Minigame);
	OnGameOver(m_score);
}
