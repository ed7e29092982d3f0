#pragma once

#include "engine/scene/Component.h"
#include "services/delivery/BundleList.h"

#include <filesystem>
#include <set>

// Fetches bundles that could not be delivered from the game's web server, and keeps them for the next start.
class ZV_S3_Manager {
public:
	static ZV_S3_Manager& Instance();

	// Opens the bundle, if it can be had. Each is tried once in a run of the game. When the web server has no newer
	// one to offer, one that was kept from an earlier version of the game still serves.
	Task LoadR2AssetBundle(std::string bundleName, Action<float> progress);

	// Only tests may ask a server that doesn't prove who it is.
	enum class Server { Proven, Any };
	void setURL(std::string url, Server server);

private:
	ZV_S3_Manager();
	Task DownloadAndSaveBundle(const BundleList::Entry& listed, std::filesystem::path file, Action<float> progress);

	std::string URL; // a bundle's name comes behind it
	Server m_server = Server::Proven;
	std::set<std::string> tempLoc;
};
