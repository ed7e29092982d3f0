/*
 * Serves as the second source for bundles, with a file in the data folder as the link between its
 * steps. LoadR2AssetBundle asks EnsureBundleAvailable whether that file may be opened; this
 * downloads through DownloadAndSaveBundle if the file doesn't fit its listing, then reads it again
 * to judge. m_keepsOlder remembers that an outdated file was accepted, which makes SetR2_Version
 * leave the stored version alone. SetR2_Version therefore belongs after the loading.
 */
#include "app/delivery/ZV_S3_Manager.h"

#include "app/delivery/PADManager.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/application/HttpRequest.h"
#include "engine/base/Version.h"
#include "engine/data/Preferences.h"

namespace {
void ReportMsg(const std::string& text) {
	PADManager::instance().showInfo(text);
	Log::info(text);
}
} // namespace

ZV_S3_Manager& ZV_S3_Manager::Instance() {
	static ZV_S3_Manager manager;
	return manager;
}

ZV_S3_Manager::ZV_S3_Manager() {
	const std::string& host = GarrisonSettings::platformSettings().m_bundleHost;
	// Without a host the URL stays empty and DownloadAndSaveBundle returns at once; unless setURL
	// is called, only files already on disk can serve.
	if (!host.empty()) URL = joined("https://", host, "/TW/");
}

Task ZV_S3_Manager::LoadR2AssetBundle(std::string bundleName) {
	const BundleList::Entry* const listed = BundleList::find(bundleName);
	// The insertion fails for a name that is already in the set, so a second call for a bundle
	// ends here, whatever came of the first.
	if (!listed || !tempLoc.insert(bundleName).second) co_return;

	const std::filesystem::path file = Files::dataFolder() / bundleName;
	// The answer comes back through a reference because the task carries no result. It stays
	// valid, as this coroutine waits for the other to end.
	bool mayOpen = false;
	co_await EnsureBundleAvailable(*listed, file, mayOpen);
	if (!mayOpen) {
		ReportMsg("Failed to load AssetBundle.");
		co_return;
	}
	try {
		PADManager::UnloadIfAlreadyLoaded(bundleName);
		Assets::open(file);
		ReportMsg("AssetBundle is ready to use!");
	} catch (const std::exception& error) {
		ReportMsg(joined("AssetBundle loading exception: ", error.what()));
		ReportMsg("Failed to load AssetBundle.");
	}
}

// What is kept may be of this version, but damaged: its checksum tells. The checksums of earlier versions are unknown.
Task ZV_S3_Manager::EnsureBundleAvailable(const BundleList::Entry& listed, std::filesystem::path file, bool& mayOpen) {
	const auto kept = Files::read(file);
	const bool isOlder = kept && ShouldFetchBundleFromDB();
	// The checksum outranks the version: a file from an earlier version that still fits is opened
	// without a download.
	if (kept && listed.fits(*kept)) {
		ReportMsg("AssetBundle exists locally, loading from disk...");
		mayOpen = true;
		co_return;
	}
	ReportMsg(!kept     ? "AssetBundle not found locally. Downloading from S3..."
	          : isOlder ? "AssetBundle exists locally, but version mismatch. Downloading from S3..."
	                    : "Local AssetBundle corrupted, re-downloading from S3...");
	co_await DownloadAndSaveBundle(listed, file);
	// The file is read back from disk, so a failed write shows here like a failed download. If the
	// new one couldn't be had, a file of an older version may still be opened, but a damaged one
	// of this version may not.
	const bool fits = listed.fits(Files::read(file).value_or(""));
	if (isOlder && !fits) m_keepsOlder = true;
	mayOpen = fits || isOlder;
}

Task ZV_S3_Manager::DownloadAndSaveBundle(const BundleList::Entry& listed, std::filesystem::path file) {
	if (URL.empty()) co_return;
	HttpRequest request = HttpRequest::get(URL + listed.name);
	request.setSizeLimit(static_cast<std::size_t>(listed.size));
	request.send();
	while (!request.isDone()) {
		PADManager::instance().showInfo(joined("Download Progress: ", 100 * request.progress(), "%"));
		co_await nextFrame();
	}
	// Only a body that fits the listing reaches the disk. A wrong answer thus can't overwrite the
	// older file that EnsureBundleAvailable may fall back on.
	if (!request.succeeded()) {
		ReportMsg("Failed to download bundle: " + request.error());
	} else if (!listed.fits(request.body())) {
		ReportMsg("Failed to download bundle: what came is not the one of this version");
	} else {
		ReportMsg("Download complete. Saving to disk...");
		try {
			Files::write(file, request.body());
			ReportMsg("Bundle saved to: " + file.string());
		} catch (const std::exception& error) {
			ReportMsg(joined("Failed to download bundle: ", error.what()));
		}
	}
}

// A version that can't be read is an older one.
bool ZV_S3_Manager::ShouldFetchBundleFromDB() {
	const std::string ours = GarrisonSettings::instance().m_versionCode;
	// With nothing stored, "0.1" stands in, so under any higher version a kept file counts as
	// older.
	const std::string kept = Preferences::instance().text("R2_Version", "0.1");
	const auto order = parsedVersion(ours) <=> parsedVersion(kept);
	Log::info(order > 0    ? "ShouldFetchBundleFromDB v1 > v2 true"
	          : order == 0 ? "ShouldFetchBundleFromDB They are equal"
	                       : "ShouldFetchBundleFromDB v1 < v2 false");
	return order > 0;
}

void ZV_S3_Manager::SetR2_Version() const {
	if (!m_keepsOlder) Preferences::instance().set("R2_Version", GarrisonSettings::instance().m_versionCode);
}
