/*
 * Turns what happens in the game into entries of the AnalyticsFile, each under a kind such as
 * "error" or "resource". These pass through addGameEvent, which lets them by only once Init has
 * set isAnalyticsStarted; the file's own check of consent still comes after that. Init and
 * NewResourceEvent also send named events through AnalyticsManager, which doesn't look at this
 * flag.
 */
#include "services/GameAnalyticsManager.h"

#include "engine/base/Log.h"
#include "services/AnalyticsFile.h"
#include "services/GuestId.h"

namespace {
bool isAnalyticsStarted = false;

void addGameEvent(std::string_view kind, std::string_view name, const std::vector<AnalyticsParameter>& parameters) {
	if (isAnalyticsStarted) AnalyticsFile::add(kind, name, parameters);
}
} // namespace

void GameAnalyticsManager::Init(const std::string& userId, bool isNewPlayer) {
	Log::info("[GAM] GameAnalyticsManager.cs Init()");
	// Must come before the session event below, which addGameEvent would otherwise drop.
	isAnalyticsStarted = true;
	addGameEvent("session", "begun", {{"user", userId.empty() ? newGuestId() : userId}});
	if (isNewPlayer) AnalyticsManager::LogFirebaseEvent("First_Time_User");
}

void GameAnalyticsManager::NewErrorEvent(Severity severity, const std::string& message) {
	// Relies on the order of the enumeration: Critical stands above Error and is logged like it,
	// while Undefined and Debug end up as info.
	if (severity >= Severity::Error) {
		Log::error(message);
	} else if (severity == Severity::Warning) {
		Log::warning(message);
	} else {
		Log::info(message);
	}
	addGameEvent("error", enumText(severity), {{"message", message}});
}

void GameAnalyticsManager::NewDesignEvent(const std::string& message) { addGameEvent("design", message, {}); }

void GameAnalyticsManager::NewProgressionEvent(ProgressionStatus status, const std::string& progression,
                                               const std::string& progression2) {
	addGameEvent("progression", progression, {{"status", status}, {"step", progression2}});
}

void GameAnalyticsManager::NewProgressionEvent(ProgressionStatus status, const std::string& progression, int score) {
	addGameEvent("progression", progression, {{"status", status}, {"score", score}});
}

void GameAnalyticsManager::NewResourceEvent(FlowType flowType, const std::string& currency, float amount,
                                            const std::string& itemType, const std::string& itemID) {
	const std::string flow = enumText(flowType);
	// The cast cuts off the fraction: an amount of 4.75 gives a price of 4 here, while the
	// resource event below keeps 4.75.
	const auto price = static_cast<std::int64_t>(amount);
	AnalyticsManager::LogFirebaseEvent(flow, {{"price", price}, {"item_id", itemID}, {"currency", currency}});
	addGameEvent("resource", flow,
	             {{"currency", currency}, {"amount", amount}, {"item_type", itemType}, {"item_id", itemID}});
}
