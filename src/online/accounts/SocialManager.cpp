/*
 * Reports the player's level and number of different cats to GameServices, as a score and as steps
 * of achievements. listenToEvents sets up the listening, and ListenToPlayer ties it to the current
 * player's garrison and cats. Each report passes the same gate: the garrison has to be known
 * first.
 */
#include "online/accounts/SocialManager.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "online/accounts/GPGManager.h"
#include "online/saves/GPG_CloudSaveSystem.h"
#include "online/standings/Achievement.h"
#include "services/online/GameServices.h"

LISTED(SocialManager)

void SocialManager::initSocial() {
	Log::info("## SocialManager (GPG & GameCenter) init()");
	if (GPGManager::staysSignedOut()) return;
	GPGManager::initGPG([](bool isSignedIn) { Log::info("SocialManager.cs initSocial() Login result: ", isSignedIn); });
}

void SocialManager::listenToEvents() {
	// A second call returns here, or each event would be reported twice.
	if (std::exchange(m_isListening, true)) return;
	GPG_CloudSaveSystem::instance().OnGarrisonKnown.add(this, &SocialManager::reportAll);
	Player::bind(this, &SocialManager::ListenToPlayer);
}

void SocialManager::ListenToPlayer() {
	Player::instance().garrison.OnLevelUp.add(this, &SocialManager::checkLevelUp);
	Player::instance().cats.OnCatCollected.add(this, &SocialManager::checkCollectedCats);
	// Makes up for what this player had reached before the listeners were added.
	reportAll();
}

void SocialManager::reportAll() {
	checkLevelUp();
	checkCollectedCats();
}

void SocialManager::checkLevelUp() {
	// Before this, the level could be credited to an account that it doesn't belong to. What is
	// held back here goes out with OnGarrisonKnown.
	if (!GPG_CloudSaveSystem::instance().isGarrisonKnown()) return;
	const int level = Player::instance().garrison.Level();
	GameServices::instance().reportScore(leaderboard, level);
	// The steps come from the whole level and not from the gain, so a later report covers one that
	// was held back.
	GameServices::instance().advance(Achievement::stepsFor(Achievement::Kind::Level, level));
}

void SocialManager::checkCollectedCats() {
	if (!GPG_CloudSaveSystem::instance().isGarrisonKnown()) return;
	GameServices::instance().advance(
	    Achievement::stepsFor(Achievement::Kind::Heroes, ZevUtil::getCollectedUniqueCats()));
}
