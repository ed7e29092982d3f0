/*
 * Loads the saved game and then the next scene, with ExternalTimer paused until LoadScene calls
 * back.
 */
#include "frame/startup/LoadNewPlayerManager.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "frame/ExternalTimer.h"

LISTED(LoadNewPlayerManager)

Task LoadNewPlayerManager::loadSave() {
	ExternalTimer::Pause();
	Player::loading = false;
	Player::Load();
	co_await until(&Player::isPlayerLoaded);
	ZevUtil::LoadScene(SceneAfterLoad, [] { ExternalTimer::Unpause(); });
}
