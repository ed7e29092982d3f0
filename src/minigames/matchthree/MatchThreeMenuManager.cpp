/*
 * Connects the match-three game to the screen around it. It starts the game, settles it early
 * through EndGame when asked, and listens for the final score. That score then updates the record
 * and the statistics, and picks the reward that is handed to endGame.
 */
#include "minigames/matchthree/MatchThreeMenuManager.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/sound/SoundManager.h"
#include "minigames/MinigameSettings.h"
#include "minigames/matchthree/MatchThreeGameManager.h"
#include "services/AnalyticsManager.h"

LISTED(MatchThreeMenuManager)

void MatchThreeMenuManager::started() {
	const int best = Player::instance().minigameManager.matchThreeHighscore;
	showBest(best > 0 ? filled(ReadXML::getString(ReadXML::Game, "minigame_best"), ZevUtil::displayNumber(best)) : "");
	m_gameManager->OnGameOver.add(this, &MatchThreeMenuManager::ShowGameOver);
}

void MatchThreeMenuManager::beginGame() { m_gameManager->StartGame(); }

bool MatchThreeMenuManager::isDecided() const { return !m_gameManager->isRunning(); }

void MatchThreeMenuManager::settleGame() { m_gameManager->EndGame(); }

void MatchThreeMenuManager::ShowGameOver(int endScore) {
	// A reference into the player's data, so the assignment below stores the record. The check for
	// a first game has to read it before that.
	int& best = Player::instance().minigameManager.matchThreeHighscore;
	if (best == 0) AnalyticsManager::LogFirebaseEvent("minigame_first_time", {{"minigame", "matchthree"}});
	// Equalling the old record does not count as a new one.
	const bool isBest = endScore > best;
	if (isBest) best = endScore;

	const MinigameSettings& settings = MinigameSettings::instance();
	const int tier = settings.matchThreeTier(endScore);
	PlayerStats& stats = Player::instance().stats();
	// The tier indexes the counters here and the rewards below, so both need an entry for whatever
	// matchThreeTier returns.
	++stats.miniGame.matchThree.RewardTierCount.at(tier);
	++stats.misc.matchThreeGamesPlayed;

	SoundManager::instance().Play(m_winSound);
	const std::string& score = ReadXML::getString(ReadXML::Game, "minigame_scored");
	endGame(settings.m_matchThreeRewards.at(tier), {{score, endScore, tier, isBest}});
}
