#pragma once

#include "engine/assets/Asset.h"

// The switches of a build.
class Zevrin_PlatformSettings : public Asset {
public:
	bool m_hasFirebase = true; // accounts, chat and the like, by the hosted backend
	bool m_enableLogging = false;
	bool m_enableDebugFlowPopups = false;
	bool m_isSteamVersion = false; // for desktops: shows the keys, and quests bring gems

	// Outside addresses. What has none is neither tried nor offered.
	std::string m_bundleHost; // "files.example.org", below whose "/TW/" lie the bundles and the newest version's number
	std::string m_supportPage; // where players ask for help
	std::string m_ratingPage;  // where they rate the game
	std::string m_server;      // "https://example.org:8443", where ./serve runs; without one the game runs its own
	std::string m_storeLink;   // follows the words with which a picture is shared

	FIELDS(Zevrin_PlatformSettings, m_hasFirebase, m_enableLogging, m_enableDebugFlowPopups, m_isSteamVersion,
	       m_bundleHost, m_supportPage, m_ratingPage, m_server, m_storeLink)
};
