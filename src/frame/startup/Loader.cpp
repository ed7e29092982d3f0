/*
 * Leads from the press on play into the game scene: PlayGame starts LoadGame, which runs the
 * loading steps behind the loading screen.
 */
#include "frame/startup/Loader.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "frame/delivery/PADManager.h"
#include "frame/scenes/SceneLoading.h"
#include "frame/texts/LocalizationBundleLoader.h"

LISTED(Loader)

void Loader::PlayGame() {
	if (std::exchange(hasStartedGame, true)) return;
	start(LoadGame());
}

Task Loader::LoadGame() {
	SceneLoading::instance().ShowLoadingEarly();
	// Gives the loading screen a frame to appear before the steps begin.
	co_await nextFrame();
	co_await LoadGameSteps();
	ZevUtil::LoadScene("Game");
}

Task Loader::LoadGameSteps() {
	// Strictly in turn: the player, then the content, then the text sheets.
	co_await until(&Player::isPlayerLoaded);
	PADManager::instance().StartLoading();
	co_await until(&PADManager::IsLoaded);
	co_await ended(LocalizationBundleLoader::instance().LoadAllSheets());
}
