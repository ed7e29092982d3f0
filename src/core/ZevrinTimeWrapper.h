#pragma once

#include "engine/base/Clock.h"

// The moment, the day and the week that all of the game's schedules agree on, by the device's own clock.
class ZevrinTimeWrapper {
public:
	static DateTime Now() { return Clock::now(); }
	static DateTime Today() { return Now().date(); }
	static DateTime MinValue() { return DateTime::min(); }
	// Weeks begin on Monday at midnight.
	static DateTime StartOfWeekOnDate(DateTime date) { return date.date().addDays(-((date.dayOfWeek() + 6) % 7)); }
	static DateTime StartOfWeek() { return StartOfWeekOnDate(Now()); }
};
