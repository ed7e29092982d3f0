#pragma once

// While it exists, its thread reads one and the same date and time from the Clock. The application holds one for each
// frame: an event that is live when a screen asks is still live when the screen draws its icon, even at midnight.
class HeldClock {
public:
	HeldClock();
	~HeldClock();
	HeldClock(const HeldClock&) = delete;
	HeldClock& operator=(const HeldClock&) = delete;
};
