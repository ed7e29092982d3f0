/*
 * Runs an endless loop that now and then decides whether to upload the save. The player must be
 * loaded, signed in and in their own garrison; after that, time and progress decide. The time of
 * the last upload is kept in the preferences across runs, the figures last sent only in memory.
 * Both change only after a successful upload, so a failed one is tried again at a later check.
 */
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
// Returns false so that a check can log its reason and refuse in one statement.
bool skipUpload(const char* reason) {
	logUpload(reason);
	return false;
}
std::string inMinutes(double seconds) { return withDecimals(seconds / 60, 1); }
} // namespace

void AutoServerSaveUploader::started() {
	loadLastUploadTime();
	start(checkLoop());
}

void AutoServerSaveUploader::loadLastUploadTime() {
	const std::string saved = Preferences::instance().text(lastUploadKey);
	m_lastUploadTime = DateTime::parse(saved);
	if (saved.empty()) return logUpload("No previous upload time found - first run");
	// An unreadable time leaves m_lastUploadTime empty, which ShouldUploadSave treats like a first
	// run.
	if (!m_lastUploadTime) return logUpload("Failed to parse saved upload time: ", saved);
	logUpload("Loaded last upload time: ", saved, " (", inMinutes((Clock::now() - *m_lastUploadTime).totalSeconds()),
	          " minutes ago)");
}

Task AutoServerSaveUploader::checkLoop() {
	logUpload("Auto upload started");
	while (true) {
		// The wait comes first and the upload is awaited, so uploads from this loop don't overlap.
		// With checks every 30 seconds and an interval of 122, the check about 120 seconds after
		// an upload is still too early, and the one at about 150 goes through.
		co_await seconds(checkInterval);
		GPGManager::createSocialUser(); // in case the server was away at the start
		if (ShouldUploadSave()) co_await UploadSaveNow();
	}
}

bool AutoServerSaveUploader::ShouldUploadSave() const {
	// Has to be the first test, because keyMetrics reads the player.
	if (!Player::isLoaded) return skipUpload("Player not ready for upload");
	if (HostedAuth::instance().userId().empty())
		return skipUpload("Cannot upload: ServerSaveManager or Firebase token not available");
	if (!GPG_CloudSaveSystem::instance().isGarrisonKnown()) return false;
	if (m_lastUploadTime) return hasTimePassed() && HasKeyMetricsChanged();
	logUpload("No previous upload found, will upload now");
	logUpload("First time upload - forcing upload regardless of changes. Current values - ", keyMetrics().text());
	return true;
}

bool AutoServerSaveUploader::hasTimePassed() const {
	const double elapsed = (Clock::now() - *m_lastUploadTime).totalSeconds();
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
	// In a new run m_uploaded has an empty user, while the one here is signed in, so the first
	// comparison finds a change. A switch to another account counts as one too.
	if (current == m_uploaded) return skipUpload("Player data hasn't changed since last upload");
	logUpload("Key metrics changed - Level: ", m_uploaded.level, "->", current.level, ", Exp: ", m_uploaded.exp, "->",
	          current.exp, ", UniqueCats: ", m_uploaded.uniqueCats, "->", current.uniqueCats);
	return true;
}

Task AutoServerSaveUploader::UploadSaveNow() {
	logUpload("Starting save upload to server...");
	// Taken before the upload, so that progress made while it runs still differs from m_uploaded
	// and leads to another upload.
	const KeyMetrics sent = keyMetrics();
	const double begun = Time::unscaledNow();
	std::string error;
	co_await ServerSaveManager::instance().UploadCurrentSave(error);
	if (!error.empty()) {
		// Whether it timed out is judged by how long the call took, not by the error's text.
		const bool isOverdue = Time::unscaledNow() - begun >= ServerCall::patience;
		co_return isOverdue ? logUpload("Upload timed out") : logUpload("Upload failed: ", error);
	}
	logUpload("Save uploaded successfully");
	m_lastUploadTime = Clock::now();
	// Must stay in a form that DateTime::parse can read, since loadLastUploadTime takes it up at
	// the next start.
	const std::string uploadTime = m_lastUploadTime->format("yyyy-MM-dd'T'HH:mm:ss.fff");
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
