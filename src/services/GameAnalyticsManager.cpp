#include "services/GameAnalyticsManager.h"

#include "engine/base/Log.h"
#include "services/AnalyticsManager.h"

void GameAnalyticsManager::NewErrorEvent(Severity severity, const std::string& message) {
	if (severity >= Severity::Error) {
		Log::error(message);
	} else if (severity == Severity::Warning) {
		Log::warning(message);
	} else {
		Log::info(message);
	}
}

void GameAnalyticsManager::NewDesignEvent(const std::string& message) { Log::info("design event ", message); }

void GameAnalyticsManager::NewProgressionEvent(ProgressionStatus status, const std::string& progression,
                                               const std::string& progression2) {
	Log::info("progression event ", status, " ", progression, " ", progression2);
}

void GameAnalyticsManager::NewResourceEvent(FlowType flowType, const std::string& currency, float amount,
                                            const std::string& itemType, const std::string& itemID) {
	AnalyticsManager::LogFirebaseEvent(
	    enumText(flowType),
	    {{"price", static_cast<int>(amount)}, {"item_id", itemID}, {"currency", currency}, {"item_type", itemType}});
}
