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
	if (!SaveDocument::readWhole(document)) return false;
	if (Scenes::activeName() != "Start") return Player::CreateNewSave(document);
	if (!SavedGame::keepAsReplaced()) return false;
	const History replaced = Player::isLoaded ? Player::instance().m_history : History();
	Player::Load(document);
	Player::instance().m_history.prefer(replaced);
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
	if (const auto copy = ServerSaveData::read(document)) Player::instance().m_history.prefer(copy->history);
	Player::Save(false);
	return true;
}
