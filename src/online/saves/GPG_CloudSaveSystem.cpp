#include "online/saves/GPG_CloudSaveSystem.h"

#include "core/Player.h"
#include "core/save/SavedGame.h"
#include "services/CloudSlot.h"

GPG_CloudSaveSystem& GPG_CloudSaveSystem::Instance() {
	static GPG_CloudSaveSystem instance;
	return instance;
}

GPG_CloudSaveSystem::GPG_CloudSaveSystem() {
	SavedGame::OnSaved.add([this](const std::string& document) {
		if (m_saveStringUsed) SaveToCloud(document);
	});
}

void GPG_CloudSaveSystem::SaveToCloud(const std::string& save, const std::function<void(bool)>& callback) {
	const bool isSaved = !Player::instance().tutManager.m_isTutorial && CloudSlot::write(save);
	if (callback) callback(isSaved);
}
