#include "minigames/MinigameSelectPopup.h"

#include "core/ZevUtil.h"
#include "frame/scenes/SceneLoading.h"
#include "services/AnalyticsManager.h"

LISTED(MinigameSelectPopup)

void MinigameSelectPopup::Show(Action<> beforeLeaving) {
	m_beforeLeaving = beforeLeaving;
	Show();
}

void MinigameSelectPopup::goTo(const std::string& scene, const std::string& minigame) {
	if (SceneLoading::instance().isLoading()) return;
	m_beforeLeaving();
	AnalyticsManager::LogFirebaseEvent("minigame_select", {{"game", minigame}});
	ZevUtil::LoadScene(scene);
}
