#pragma once

#include "engine/scene/Scenes.h"
#include "tests/play/Play.h"

// Reads the welcome of the first editor to its end.
inline void hearEditorsWelcome(Play& play) {
	play.waitUntil(
	    "the welcome", [&] { return play.sees("DialogControl") && !play.sees("SceneLoading/Overlay"); }, 20);
	for (int taps = 0; taps < 40 && play.sees("DialogControl"); ++taps) {
		play.tap("DialogControl");
		play.wait(0.3);
	}
}

// Goes through the first editor the shortest way, and waits for the hall.
inline void makeAvatar(Play& play) {
	hearEditorsWelcome(play);
	for (int step = 0; step < 3; ++step) {
		play.tap("Panel/Next");
		play.wait(0.7); // to see the next question
	}
	play.tap("AvatarChoice1");
	play.tap("Panel/Take");
	play.waitUntil("the hall", [] { return Scenes::activeName() == "Game"; });
}
