#pragma once

#include "engine/data/Enum.h"

#include <string>

// Notes how far the player comes, what they gain and pay, and what goes wrong, in the AnalyticsFile. Events from before
// Init are dropped.
class GameAnalyticsManager {
public:
	CLASS_ENUM(Severity, Undefined, Debug, Info, Warning, Error, Critical)
	CLASS_ENUM(FlowType, Undefined, Source, Sink)
	CLASS_ENUM(ProgressionStatus, Undefined, Start, Complete, Fail)

	// A player without an id is a new guest in each run. A new player is one who has only just agreed to the terms.
	static void Init(const std::string& userId, bool isNewPlayer);

	// Also goes to the log, at any time.
	static void NewErrorEvent(Severity severity, const std::string& message);
	// "TutorialMission:started:3"
	static void NewDesignEvent(const std::string& message);
	static void NewProgressionEvent(ProgressionStatus status, const std::string& progression,
	                                const std::string& progression2 = "");
	static void NewProgressionEvent(ProgressionStatus status, const std::string& progression, int score);
	// Also makes a named event, "Source" or "Sink".
	static void NewResourceEvent(FlowType flowType, const std::string& currency, float amount,
	                             const std::string& itemType, const std::string& itemID);
};
