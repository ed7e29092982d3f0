#include "app/startup/OtherComputers.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/interface/Interface.h"
#include "engine/scene/Scenes.h"
#include "frame/scenes/SceneLoading.h"

LISTED(OtherComputers)

namespace {
constexpr double secondsBetweenLooks = 0.5;

bool isOnTitle() { return Scenes::activeName() == "Start"; }

void playSavedGame() {
	if (!isOnTitle()) return ZevUtil::LoadScene("LoadPlayerSaveScene");
	Player::SetIsSaving(false);
	Player::Load();
}
} // namespace

Task OtherComputers::follow() {
	while (true) {
		co_await until([] { return Player::isLoaded && !SceneLoading::instance().isShown(); });
		m_games.takeIn();
		const bool isSeen = isOnTitle() || Interface::restedFor() < 2 * secondsBetweenLooks;
		if (isSeen && !Player::canSave()) playSavedGame();
		co_await seconds(secondsBetweenLooks);
	}
}
