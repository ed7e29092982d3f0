#pragma once

#include <cstdint>

// The game's own time, which advances in equal steps and stands still within one.
class Time {
public:
	// Seconds that this step adds, scaled and as they are.
	static double frame() { return s_frame; }
	static double unscaledFrame() { return s_unscaledFrame; }
	// Scaled seconds since the program started.
	static double now() { return s_now; }
	// The same since the program started, also while the game is held.
	static double unscaledNow() { return s_unscaledNow; }
	static std::int64_t frameCount() { return s_frameCount; }

	// 0 holds the game, 1 is its usual pace.
	static double scale() { return s_scale; }
	static void setScale(double scale) { s_scale = scale < 0 ? 0 : scale; }

	// Steps a second: 60, or 30 to spare the machine.
	static int framesPerSecond() { return s_framesPerSecond; }
	static void setFramesPerSecond(int frames) { s_framesPerSecond = frames; }

private:
	friend class World;
	static void advance() {
		s_unscaledFrame = 1.0 / s_framesPerSecond;
		s_frame = s_unscaledFrame * s_scale;
		s_now += s_frame;
		s_unscaledNow += s_unscaledFrame;
		++s_frameCount;
	}

	static inline double s_frame = 0, s_unscaledFrame = 0, s_now = 0, s_unscaledNow = 0, s_scale = 1;
	static inline std::int64_t s_frameCount = 0;
	static inline int s_framesPerSecond = 60;
};
