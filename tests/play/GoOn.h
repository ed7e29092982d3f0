#pragma once

#include "frame/screens/ScreenStack.h"
#include "story/dialog/DialogControl.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

inline void tapInTurn(Play& play, std::initializer_list<const char*> things) {
	for (const char* thing : things) {
		play.tap(thing);
		play.wait(0.7);
	}
}

// Reads every dialog and takes all that is offered, until the window of this name is in front.
inline void goOnUntil(Play& play, std::string_view window) {
	for (int step = 0; step < 200 && ScreenStack::instance().top()->object()->name() != window; ++step) {
		DialogControl::isRunning() ? play.tap("DialogControl") : play.press(Key::Escape);
		play.wait(0.3);
	}
	ASSERT_EQ(ScreenStack::instance().top()->object()->name(), window);
}
