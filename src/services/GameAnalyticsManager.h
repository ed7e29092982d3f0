#pragma once

#include "engine/data/Enum.h"

#include <string>

// Tells the makers of the game how far players come, what they gain and pay, and what goes wrong. Nothing leaves this
// machine: events go to the log.
class GameAnalyticsManager {
public:
	CLASS_ENUM(Severity, Undefined, Debug, Info, Warning, Error, Critical)
	CLASS_ENUM(FlowType, Undefined, Source, Sink)
	CLASS_ENUM(ProgressionStatus, Undefined, Start, Complete, Fail)

	static void NewErrorEvent(Severity severity, const std::string& message);
	static void NewDesignEvent(const std::string& message);
	static void NewProgressionEvent(ProgressionStatus status, const std::string& progression,
	                                const std::string& progression2 = "");
	static void NewResourceEvent(FlowType flowType, const std::string& currency, float amount,
	                             const std::string& itemType, const std::string& itemID);
};
