#pragma once

#include "engine/scene/Task.h"
#include "services/delivery/BundleList.h"

#include <filesystem>
#include <set>

// Fetches bundles that could not be delivered from the game's web server, and keeps them for the next start.
class ZV_S3_Manager {
public:
	static ZV_S3_Manager& Instance();

	// Opens the bundle, if it can be had. Each is tried once in a run of the game. When the web server has no newer
	// one to offer, one that was kept from an earlier version of the game still serves.
	Task LoadR2AssetBundle(std::string bundleName);

	// Notes that what is kept belongs to this version of the game, unless something older had to stay.
	void SetR2_Version() const;

	// Where the bundles are; their names come behind it.
	void setURL(std::string url) { URL = std::move(url); }

private:
	ZV_S3_Manager();
	static bool ShouldFetchBundleFromDB();
	Task EnsureBundleAvailable(const BundleList::Entry& listed, std::filesystem::path file, bool& mayOpen);
	Task DownloadAndSaveBundle(const BundleList::Entry& listed, std::filesystem::path file);

	std::string URL;
	std::set<std::string> tempLoc;
	bool m_keepsOlder = false;
};
