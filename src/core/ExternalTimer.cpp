/*
 * Raises OnTimerTick after each second of waiting while s_isPaused is false; loading and unloading
 * scenes switch that flag.
 */
#include "core/ExternalTimer.h"

#include "engine/scene/Scenes.h"

LISTED(ExternalTimer)

void ExternalTimer::created() {
	Persistent::created();
	Scenes::OnLoaded.add({this, [](const std::string&) { Unpause(); }});
	Scenes::OnUnloaded.add(this, &ExternalTimer::Pause);
	start(RepeatTimer());
}

Task ExternalTimer::RepeatTimer() {
	while (true) {
		if (s_isPaused) {
			// Lets a frame pass; without it a paused loop would not give control back.
			co_await nextFrame();
			continue;
		}
		co_await seconds(1);
		OnTimerTick();
	}
}
