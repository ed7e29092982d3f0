#pragma once

#include "services/AnalyticsManager.h"

#include <filesystem>

// Where all analytics events end up: a line of JSON each, in a file beside the saved game that nothing ever sends. A
// full file takes the place of the one before it, so the two never hold more than twice the limit.
class AnalyticsFile {
public:
	static constexpr std::size_t s_limit = 256 * 1024; // bytes

	// Nothing is written until the player has agreed.
	static void setConsent(bool hasConsent) { s_hasConsent = hasConsent; }
	// An event that can't be written is logged and lost.
	static void add(std::string_view kind, std::string_view name, const std::vector<AnalyticsParameter>& parameters);

	static std::filesystem::path path();
	static std::filesystem::path formerPath();

private:
	static inline bool s_hasConsent = false;
};
