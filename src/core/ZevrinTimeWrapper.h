#pragma once

#include "engine/base/Clock.h"

#include <algorithm>

// The moment, the day and the week that all of the game's schedules agree on, by the device's own clock.
class ZevrinTimeWrapper {
public:
	static DateTime Now() { return Clock::now(); }
	static DateTime Today() { return Now().date(); }
	// Weeks begin on Monday at midnight.
	static DateTime StartOfWeekOnDate(DateTime date) { return date.date().addDays(-((date.dayOfWeek() + 6) % 7)); }
	static DateTime StartOfWeek() { return StartOfWeekOnDate(Now()); }

	// For times that the save remembers. The player's clock may have been years ahead when one was written, and is
	// right again: it is cut back to the latest that it can be, or something would be held back for all those years.
	static DateTime CutBack(DateTime& saved, DateTime latest = Now()) { return saved = std::min(saved, latest); }
	// Whether a wait is over, given its saved end and when it would end if it began now.
	static bool IsOver(DateTime& end, DateTime latest) { return Now() > CutBack(end, latest); }
};
