#include "app/startup/OtherComputers.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/save/SavedGame.h"
#include "engine/interface/Interface.h"
#include "engine/scene/Scenes.h"
#include "frame/popups/PlayerRests.h"
#include "frame/scenes/SceneLoading.h"
#include "online/saves/GPG_CloudSaveSystem.h"
#include "online/saves/SaveChooser.h"

LISTED(OtherComputers)

namespace {
constexpr double secondsBetweenLooks = 0.5;

bool isOnTitle() { return Scenes::activeName() == "Start"; }

bool isAnotherGarrisonSaved() {
	const auto saved = ServerSaveData::read(Preferences::instance().text("save"));
	return saved && !saved->isSameGarrison(ServerSaveData::of(Player::instance()));
}

// The account's copy may belong to the garrison that was here until now.
void playSavedGame() {
	if (isAnotherGarrisonSaved()) GPG_CloudSaveSystem::instance().compareAnew();
	if (!isOnTitle()) return ZevUtil::LoadScene("LoadPlayerSaveScene");
	Player::SetIsSaving(false);
	Player::Load();
}

bool isTimeToChoose() {
	const bool isThere = isOnTitle() || Scenes::activeName() == "Game";
	return SavedGame::isChoiceDue() && isThere && Player::canSave() && playerRests();
}

// Where yet another game is taking the player's place, the choice is looked at anew.
void noteClosed() {
	if (Player::canSave()) SavedGame::damageWasTold();
}
} // namespace

void OtherComputers::started() {
	start(follow());
	start(offerChoice());
}

Task OtherComputers::follow() {
	while (true) {
		co_await until([] { return Player::isLoaded && !SceneLoading::instance().isShown(); });
		m_games.takeIn();
		const bool isSeen = isOnTitle() || Interface::restedFor() < 2 * secondsBetweenLooks;
		if (isSeen && !Player::canSave()) {
			if (const Ref<SaveChooser> chooser = m_chooser.ifMade()) chooser->Hide();
			playSavedGame();
		}
		co_await seconds(secondsBetweenLooks);
	}
}

// Whoever only closes the window goes on as before, and finds the other game on the title.
Task OtherComputers::offerChoice() {
	while (true) {
		co_await until(&isTimeToChoose);
		const std::string game = SavedGame::findOtherGame();
		if (game.empty()) continue;
		if (!m_chooser.ifMade()) m_chooser->OnClosed.add(&noteClosed);
		m_chooser->Offer(game, [](bool isOtherChosen) {
			// The slot may belong to the game that was here until now.
			if (isOtherChosen) GPG_CloudSaveSystem::instance().compareAnew();
		});
	}
}
