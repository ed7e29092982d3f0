/*
 * Logs the chosen minigame and loads its scene; while a scene is already loading, a further choice
 * does neither.
 */
#include "minigames/MinigameSelectPopup.h"

#include "core/ZevUtil.h"
#include "frame/scenes/SceneLoading.h"
#include "services/AnalyticsManager.h"

LISTED(MinigameSelectPopup)

void MinigameSelectPopup::goTo(const std::string& scene, const std::string& minigame) {
	if (SceneLoading::instance().isLoading()) return;
	AnalyticsManager::LogFirebaseEvent("minigame_select", {{"game", minigame}});
	ZevUtil::LoadScene(scene);
}
