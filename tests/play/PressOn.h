#pragma once

#include "tests/play/Play.h"

// Goes on pressing one key, or where the pointer is, without a look at what is there by now.
inline void pressOn(Play& play, double pause, int presses, Key key = Key::None) {
	for (; presses > 0; --presses) {
		key == Key::None ? Input::pressPointer() : Input::pressKey(key);
		key == Key::None ? Input::releasePointer() : Input::releaseKey(key);
		play.wait(pause);
	}
}
