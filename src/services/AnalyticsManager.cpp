/*
 * Passes named events on to the AnalyticsFile under the kind "event"; one without a name only
 * leaves a warning.
 */
#include "services/AnalyticsManager.h"

#include "engine/base/Log.h"
#include "services/AnalyticsFile.h"

void AnalyticsManager::LogFirebaseEvent(const std::string& eventName,
                                        const std::vector<AnalyticsParameter>& parameters) {
	if (eventName.empty()) return Log::warning("Event name is null or empty.");
	AnalyticsFile::add("event", eventName, parameters);
}
