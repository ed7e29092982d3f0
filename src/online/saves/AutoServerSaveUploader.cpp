#include "online/saves/AutoServerSaveUploader.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/data/Preferences.h"
#include "online/accounts/GPGManager.h"
#include "online/saves/GPG_CloudSaveSystem.h"
#include "online/saves/ServerSaveManager.h"
#include "services/online/HostedAuth.h"

LISTED(AutoServerSaveUploader)

namespace {
constexpr const char* lastUploadKey = "LastServerUploadTime";
}

Task AutoServerSaveUploader::checkLoop() {
	while (true) {
		co_await seconds(checkInterval);
		GPGManager::createSocialUser(); // in case the server was away at the start
		if (ShouldUploadSave()) co_await UploadSaveNow();
	}
}

bool AutoServerSaveUploader::ShouldUploadSave() const {
	if (!Player::isLoaded || HostedAuth::instance().userId().empty()) return false;
	if (!GPG_CloudSaveSystem::instance().isGarrisonKnown()) return false;
	const auto lastUploadTime = DateTime::parse(Preferences::instance().text(lastUploadKey));
	if (!lastUploadTime) return true;
	const double elapsed = (Clock::now() - *lastUploadTime).totalSeconds();
	const bool isClockSetBack = elapsed < 0;
	return (elapsed >= uploadInterval || isClockSetBack) && m_uploaded != keyMetrics();
}

Task AutoServerSaveUploader::UploadSaveNow() {
	const KeyMetrics sent = keyMetrics();
	bool success = false;
	co_await ServerSaveManager::instance().UploadCurrentSave(success);
	if (!success) co_return;
	m_uploaded = sent;
	Preferences::instance().set(lastUploadKey, Clock::now().format("yyyy-MM-dd'T'HH:mm:ss.fff"));
}

AutoServerSaveUploader::KeyMetrics AutoServerSaveUploader::keyMetrics() {
	Player& player = Player::instance();
	return {HostedAuth::instance().userId(), player.garrison.Level(), player.garrison.Exp(),
	        ZevUtil::getCollectedUniqueCats(player)};
}
