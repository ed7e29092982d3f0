/*
 * Loads the new save and enters the tutorial's choice of first scene with it. ExternalTimer is
 * paused from the start until LoadScene calls back. The mission controllers are let go meanwhile
 * and bound again when the record is complete.
 */
#include "app/startup/LoadNewPlayerManager.h"

#include "app/startup/MissionControllers.h"
#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/settings/GDPRManager.h"
#include "story/tutorial/TutorialMissionManagerIngame.h"

LISTED(LoadNewPlayerManager)

Task LoadNewPlayerManager::loadSave() {
	Log::info("LoadNewPlayerManager loadSave() Pause ExternalTimer");
	ExternalTimer::Pause();
	Player::loading = false;
	// Has to come before Load, or the controllers would take up a record that still lacks its
	// default values and tutorial state.
	MissionControllers::instance().letGo();
	Player::Load();
	co_await until(&Player::isPlayerLoaded);
	Player::SetIsSaving(false);
	// The exchange clears the flag, so a later save isn't given the default values as well.
	if (std::exchange(generateNewSave, false)) AddDefaultValues();
	Player::instance().tutManager.Load();
	MissionControllers::instance().followPlayer();
	ZevUtil::LoadScene(TutorialMissionManagerIngame::firstScene(), [] {
		ExternalTimer::Unpause();
		Log::info("LoadNewPlayerManager loadSave() UNPAUSE ExternalTimer");
	});
}

void LoadNewPlayerManager::AddDefaultValues() {
	GDPRManager::setHasConfirmedGDPR(true);
	GDPRManager::setGdprAge(16);
	Player& player = Player::instance();
	player.tutManager.m_isTutorial = false;
	player.cats.addFirstHeroes();
	GarrsionData& garrison = player.garrison;
	garrison.setSleepHallLevel(2);
	garrison.setExp(static_cast<int>(garrison.expRequired())); // as much as brings the second level
	garrison.addBoughtItem("upgrade.sleephall.level1");
	Player::Save(false);
}
