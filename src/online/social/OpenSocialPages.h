#pragma once

#include "engine/assets/Asset.h"
#include "engine/base/Event.h"
#include "online/social/SocialMediaPages.h"

// The game's pages on the web. What has no address is not offered.
class SocialPagesSettings : public Asset {
public:
	// By the name of one of the SocialMediaPages, or "Novel", "Website", "Merch" or "FAQ".
	std::map<std::string, std::string> m_addresses;

	FIELDS(SocialPagesSettings, m_addresses)
};

// Opens those pages, and pays for the first visit to each social network.
class OpenSocialPages {
public:
	static bool hasAddress(const std::string& page);
	// Whether it is a network that can be visited and was not.
	static bool paysGems(const std::string& page);
	static void open(const std::string& page);
	static inline Event<std::string> OnOpened;

	static constexpr int gemsForAVisit = 5;
};
