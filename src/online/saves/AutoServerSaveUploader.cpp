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

template<class... Parts> void logUpload(const Parts&... parts) { Log::info("[AutoServerSaveUploader] ", parts...); }
bool skipUpload(const char* reason) {
	logUpload(reason);
	return false;
}
std::string inMinutes(double seconds) { return withDecimals(seconds / 60, 1); }
} // namespace

Task AutoServerSaveUploader::checkLoop() {
	logUpload("Auto upload started");
	while (true) {
		co_await seconds(checkInterval);
		GPGManager::createSocialUser(); // in case the server was away at the start
		if (ShouldUploadSave()) co_await UploadSaveNow();
	}
}

bool AutoServerSaveUploader::ShouldUploadSave() const {
	if (!Player::isLoaded) return skipUpload("Player not ready for upload");
	if (HostedAuth::instance().userId().empty())
		return skipUpload("Cannot upload: ServerSaveManager or Firebase token not available");
	if (!GPG_CloudSaveSystem::instance().isGarrisonKnown()) return false;
	const std::string savedTime = Preferences::instance().text(lastUploadKey);
	if (const auto lastUploadTime = DateTime::parse(savedTime))
		return hasTimePassed(*lastUploadTime) && HasKeyMetricsChanged();
	if (!savedTime.empty()) logUpload("Failed to parse saved upload time: ", savedTime);
	logUpload("No previous upload found, will upload now");
	logUpload("First time upload - forcing upload regardless of changes. Current values - ", keyMetrics().text());
	return true;
}

bool AutoServerSaveUploader::hasTimePassed(DateTime lastUploadTime) const {
	const double elapsed = (Clock::now() - lastUploadTime).totalSeconds();
	if (elapsed < 0) return true; // the clock was set back
	const std::string passed = inMinutes(elapsed), needed = inMinutes(uploadInterval);
	if (elapsed >= uploadInterval) {
		logUpload("Enough time passed: ", passed, " min >= ", needed, " min");
		return true;
	}
	logUpload("Not enough time passed: ", passed, " min < ", needed, " min (wait ", inMinutes(uploadInterval - elapsed),
	          " more minutes)");
	return false;
}

bool AutoServerSaveUploader::HasKeyMetricsChanged() const {
	const KeyMetrics current = keyMetrics();
	if (current == m_uploaded) return skipUpload("Player data hasn't changed since last upload");
	logUpload("Key metrics changed - Level: ", m_uploaded.level, "->", current.level, ", Exp: ", m_uploaded.exp, "->",
	          current.exp, ", UniqueCats: ", m_uploaded.uniqueCats, "->", current.uniqueCats);
	return true;
}

Task AutoServerSaveUploader::UploadSaveNow() {
	logUpload("Starting save upload to server...");
	const KeyMetrics sent = keyMetrics();
	bool success = false;
	co_await ServerSaveManager::instance().UploadCurrentSave(success);
	if (!success) co_return;
	logUpload("Save uploaded successfully");
	const std::string uploadTime = Clock::now().format("yyyy-MM-dd'T'HH:mm:ss.fff");
	Preferences::instance().set(lastUploadKey, uploadTime);
	logUpload("Saved upload time: ", uploadTime);
	logUpload("Upload successful! Next upload in ", inMinutes(uploadInterval), " minutes");
	m_uploaded = sent;
	logUpload("Updated key metrics - ", sent.text());
}

std::string AutoServerSaveUploader::KeyMetrics::text() const {
	return joined("Level: ", level, ", Exp: ", exp, ", UniqueCats: ", uniqueCats);
}

AutoServerSaveUploader::KeyMetrics AutoServerSaveUploader::keyMetrics() {
	Player& player = Player::instance();
	return {HostedAuth::instance().userId(), player.garrison.Level(), player.garrison.Exp(),
	        ZevUtil::getCollectedUniqueCats(player)};
}
