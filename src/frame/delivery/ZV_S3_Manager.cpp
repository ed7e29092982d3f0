/*
 * Gets a listed bundle from the data folder or the web server and opens it through Assets. A kept
 * file is used without a download if it fits its entry in BundleList; otherwise a new one is
 * fetched. The result is not returned: the caller looks in Assets, and failures only show in the
 * log.
 */
#include "frame/delivery/ZV_S3_Manager.h"

#include "core/settings/GarrisonSettings.h"
#include "engine/application/HttpRequest.h"
#include "engine/base/Files.h"

ZV_S3_Manager& ZV_S3_Manager::Instance() {
	static ZV_S3_Manager manager;
	return manager;
}

ZV_S3_Manager::ZV_S3_Manager() : URL(GarrisonSettings::instance().m_platformSettings->m_bundleHost + "/TW/") {}

void ZV_S3_Manager::setURL(std::string url, Server server) {
	URL = std::move(url);
	m_server = server;
}

Task ZV_S3_Manager::LoadR2AssetBundle(std::string bundleName, Action<float> progress) {
	const BundleList::Entry* const listed = BundleList::find(bundleName);
	// The name is noted before any waiting, so a second call returns at once, even while the first
	// is still downloading.
	if (!listed || !tempLoc.insert(bundleName).second) co_return;

	const std::filesystem::path file = Files::dataFolder() / bundleName;
	const auto kept = Files::read(file);
	if (kept && listed->fits(*kept)) {
		Log::info("AssetBundle exists locally, loading from disk...");
	} else {
		Log::info(kept ? "AssetBundle exists locally, but version mismatch. Downloading from S3..."
		               : "AssetBundle not found locally. Downloading from S3...");
		// After a failed download the file is as it was, so the code below still tries an older
		// copy.
		co_await DownloadAndSaveBundle(*listed, file, progress);
	}

	try {
		Assets::open(file);
		Log::info("AssetBundle is ready to use!");
	} catch (const std::exception& error) {
		Log::warning("Failed to load AssetBundle. ", error.what());
	}
}

Task ZV_S3_Manager::DownloadAndSaveBundle(const BundleList::Entry& listed, std::filesystem::path file,
                                          Action<float> progress) {
	// Checked before anything is sent; setURL() with Server::Any lifts the condition.
	if (m_server == Server::Proven && !URL.starts_with("https://")) {
		Log::warning("Failed to download bundle: \"", URL, "\" is no secure address");
		co_return;
	}
	HttpRequest request = HttpRequest::get(URL + listed.name);
	// The listed size caps the answer, so a wrong file can't grow without limit in memory.
	request.setSizeLimit(static_cast<std::size_t>(listed.size));
	request.send();
	while (!request.isDone()) {
		progress(request.progress());
		co_await nextFrame();
	}
	if (!request.succeeded()) {
		Log::warning("Failed to download bundle: ", request.error());
	} else if (!listed.fits(request.body())) {
		Log::warning("Failed to download bundle: what came is not the ", listed.name, " of this version");
	} else {
		// Written only once the whole body fits its entry, so a broken download doesn't replace a
		// kept file.
		Files::write(file, request.body());
		Log::info("Bundle saved to: ", file.string());
	}
}
