#pragma once

#include "engine/base/DateTime.h"

// The device's clocks, the only ones that the program reads. A test can stop them and turn them by hand.
class Clock {
public:
	// The date and time that the device shows.
	static DateTime now();
	static DateTime utcNow();
	// Real time since the program began; it never jumps when someone sets the device's clock.
	static double secondsSinceLaunch();

	// Stops both clocks, the first one at the given local date and time.
	static void set(DateTime local);
	// Moves both clocks on, stopping them where they stand if they still run.
	static void advance(TimeSpan span);
	// Lets both clocks follow the device again.
	static void release();
};
