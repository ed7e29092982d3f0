#include "online/saves/GPG_CloudSaveSystem.h"

#include "core/Player.h"
#include "services/CloudSlot.h"

GPG_CloudSaveSystem& GPG_CloudSaveSystem::Instance() {
	static GPG_CloudSaveSystem instance;
	return instance;
}

void GPG_CloudSaveSystem::SaveToCloud(const std::string& save, const std::function<void(bool)>& callback) {
	const bool isSaved = !Player::instance().tutManager.m_isTutorial && CloudSlot::write(save);
	if (callback) callback(isSaved);
}
