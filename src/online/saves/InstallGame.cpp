/*
 * Swaps a whole saved game in for the player's own, or keeps a copy that was turned down, and
 * sends either outcome through one helper that shows the tooltip on failure.
 */
#include "online/saves/InstallGame.h"

#include "core/Player.h"
#include "core/save/KeptGames.h"
#include "core/save/SaveDocument.h"
#include "core/save/SavedGame.h"
#include "core/texts/ReadXML.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Scenes.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"

namespace {
bool tryToInstall(const std::string& document) {
	const auto player = SaveDocument::readWhole(document);
	if (!player) return false;
	if (Scenes::activeName() != "Start") return Player::CreateNewSave(document);
	if (!SavedGame::keepAsReplaced()) return false;
	// Has to come before the write below: the new game is loaded from that text, so a change made
	// to this object later would be lost.
	if (Player::isLoaded) player->takePlaceOf(Player::instance());
	Player::Load(SaveDocument::write(*player));
	Preferences::instance().renewFormer();
	Player::SaveNow();
	return true;
}

bool told(bool isDone) {
	if (isDone) return true;
	GlobalErrorTooltipManager::instance().showTooltip(
	    ReadXML::getString(ReadXML::Splashscreen, "menu_cloud_notInstalled"));
	return false;
}
} // namespace

bool installGame(const std::string& document) { return told(tryToInstall(document)); }

bool keepDeclinedCopy(const std::string& document) {
	if (!told(KeptGames::keep(document))) return false;
	// A copy that can't be read whole but could be kept still counts as kept; just the note of the
	// preference is left out.
	if (const auto copy = SaveDocument::readWhole(document)) Player::instance().takePlaceOf(*copy);
	Player::Save(false);
	return true;
}
