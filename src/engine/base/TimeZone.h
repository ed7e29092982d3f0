#pragma once

#include <cstdlib>
#include <ctime>

// The time zone that the desktop is in.
constexpr const char* desktopTimeZone = ":/etc/localtime";

// Dates stay in the time zone in which the program began, wherever its user travels meanwhile: local times from before
// would mean other moments. The library reads a zone anew as long as the environment names none.
inline void keepTimeZone() {
	setenv("TZ", desktopTimeZone, 0);
	tzset();
}
