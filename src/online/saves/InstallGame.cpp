#include "online/saves/InstallGame.h"

#include "core/Player.h"
#include "core/save/SaveDocument.h"
#include "core/save/SavedGame.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Scenes.h"

bool installGame(const std::string& document) {
	if (!SaveDocument::readWhole(document)) return false;
	if (Scenes::activeName() != "Start") return Player::CreateNewSave(document);
	if (!SavedGame::keepAsReplaced()) return false;
	Player::Load(document);
	Preferences::instance().renewFormer();
	Player::SaveNow();
	return true;
}
