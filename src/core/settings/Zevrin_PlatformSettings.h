#pragma once

#include "engine/assets/Asset.h"

// The switches of a build.
class Zevrin_PlatformSettings : public Asset {
public:
	bool m_hasFirebase = true; // accounts, chat and the like, by the hosted backend
	bool m_enableLogging = false;
	bool m_enableDebugFlowPopups = false;
	bool m_isSteamVersion = false; // for desktops: shows the keys, and quests bring gems

	// Where bundles come from that can't be delivered, such as "files.example.org": each lies below "/TW/" there.
	std::string m_bundleHost;

	FIELDS(Zevrin_PlatformSettings, m_hasFirebase, m_enableLogging, m_enableDebugFlowPopups, m_isSteamVersion,
	       m_bundleHost)
};
