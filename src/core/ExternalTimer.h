#pragma once

#include "engine/scene/Persistent.h"

// The game's heartbeat: tells everything that counts down of each second of game time. It is silent while the game is
// held, and from the end of one scene to the start of the next.
class ExternalTimer : public Persistent<ExternalTimer> {
public:
	// The first subscription starts the timer.
	class Tick : public Event<> {
	public:
		template<class... Action> void add(Action... action) {
			Event<>::add(action...);
			instance();
		}
	};
	static inline Tick OnTimerTick;

	// Also before there is a timer. The second that is running still ends with its tick. A new scene ends the pause.
	static void Pause() { s_isPaused = true; }
	static void Unpause() { s_isPaused = false; }

private:
	void created() override;
	void disabled() override { Pause(); }
	Task RepeatTimer();

	static inline bool s_isPaused = false;

	FIELDS(ExternalTimer)
};
