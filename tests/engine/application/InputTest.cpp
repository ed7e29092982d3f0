/*
 * Feeds the input state with pointer, key, text and window events, some through its own functions
 * and some as SDL events, and checks what the frames then report. What arrives waits until
 * startFrame, which takes as much as one frame can tell apart; isIdle says that nothing is left.
 * The state is static and shared by the tests, so each resets it before its first event.
 */
#include "engine/application/Input.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <functional>
#include <utility>
#include <vector>

// Whatever arrives at once is told apart, frame by frame.
TEST(Input, QuickTapsAreSeenWhereTheyHappened) {
	Input::reset();
	Input::movePointer({10, 10});
	Input::pressPointer();
	Input::movePointer({50, 10});
	Input::releasePointer();
	Input::movePointer({90, 10});
	Input::pressPointer();
	Input::leavePointer();

	// What one frame has to report: the pointer's x, its way since the frame before, and the three
	// states of the button.
	struct Expected {
		float x, move;
		bool pressed, held, released;
	};
	// Seven events make four frames, as a frame ends before a second change of the button. The
	// first takes the move to 10 and the press, the second the move to 50 and the release, the
	// third the move to 90 and the press, the fourth the release that leaving brings. The fifth
	// has nothing new to tell.
	const Expected frames[] = {
	    {10, 0, true, true, false},  {50, 40, false, false, true}, {90, 40, true, true, false},
	    {90, 0, false, false, true}, {90, 0, false, false, false},
	};
	for (const auto& [x, move, pressed, held, released] : frames) {
		Input::startFrame();
		EXPECT_EQ(Input::pointer().x, x);
		EXPECT_EQ(Input::pointerMove().x, move);
		EXPECT_EQ(Input::pressed(), pressed);
		EXPECT_EQ(Input::held(), held);
		EXPECT_EQ(Input::released(), released);
	}
	EXPECT_TRUE(Input::isIdle());
}

TEST(Input, AKeyStruckTwiceCountsTwice) {
	Input::reset();
	// Both strokes arrive before any frame starts. If the key's state were only overwritten, the
	// second press would be lost.
	for (int stroke = 0; stroke < 2; ++stroke) {
		Input::pressKey(Key::Tab);
		Input::releaseKey(Key::Tab);
	}
	for (const bool isPressed : {true, true, false}) {
		Input::startFrame();
		EXPECT_EQ(Input::pressed(Key::Tab), isPressed);
	}
}

TEST(Input, KeysEndWithTheWindowsFocus) {
	Input::reset();
	SDL_Event event{};
	event.type = SDL_KEYDOWN;
	event.key.keysym = {SDL_SCANCODE_Q, SDLK_q};
	Input::take(event);
	// A repeat is a second stroke but no second press, and both fit in one frame since no release
	// parts them.
	event.key.repeat = 1;
	Input::take(event);
	Input::startFrame();
	EXPECT_TRUE(Input::pressed(Key::Q));
	EXPECT_EQ(Input::strokes().size(), 2u);
	// Takes the presses away from whoever asks later in the same frame.
	Input::takeKeys();
	EXPECT_FALSE(Input::pressed(Key::Q));

	event.key.repeat = 1;
	Input::take(event);
	Input::startFrame();
	EXPECT_FALSE(Input::pressed(Key::Q));
	EXPECT_TRUE(Input::held(Key::Q));
	// No key-up is told here, so the loss of the focus itself has to let go of Q.
	event.type = SDL_WINDOWEVENT;
	event.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
	Input::take(event);
	Input::startFrame();
	EXPECT_FALSE(Input::held(Key::Q));
}

TEST(Input, ALetterIsInItsPlaceOnARussianKeyboard) {
	// Only a layout on which no key writes a Latin q can show that the place decides.
	if (SDL_GetScancodeFromKey(SDLK_q) != SDL_SCANCODE_UNKNOWN) GTEST_SKIP() << "a keyboard with Latin letters";
	Input::reset();
	SDL_Event event{};
	event.type = SDL_KEYDOWN;
	// The sign is й, which a Russian layout has in the place of Q.
	event.key.keysym = {SDL_SCANCODE_Q, 0x439};
	Input::take(event);
	Input::startFrame();
	EXPECT_TRUE(Input::pressed(Key::Q));
	Input::reset();
}

TEST(Input, OnlyItsOwnKeyIsALettersShortcut) {
	// Tells of one key-down and returns the key of the frame's first stroke, or None without a
	// stroke. It resets before and not after, so the strokes can still be looked at once it
	// returns.
	const auto pressed = [](SDL_Scancode place, SDL_Keycode sign, int held = KMOD_NONE) {
		Input::reset();
		SDL_Event event{};
		event.type = SDL_KEYDOWN;
		event.key.keysym = {place, sign, static_cast<Uint16>(held)};
		Input::take(event);
		Input::startFrame();
		return Input::strokes().empty() ? Key::None : Input::strokes().front().key;
	};
	SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy"); // which has a keyboard with Latin letters
	ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0) << SDL_GetError();
	// SDL may turn text input on by itself when its video starts. Shortcuts are tried without a
	// text field first.
	SDL_StopTextInput();
	// For letters the sign decides: M in the semicolon's place is M, while a comma in M's place is
	// no letter.
	EXPECT_EQ(pressed(SDL_SCANCODE_SEMICOLON, SDLK_m), Key::M);
	EXPECT_EQ(pressed(SDL_SCANCODE_M, SDLK_COMMA), Key::None) << "on a French keyboard";
	EXPECT_EQ(pressed(SDL_SCANCODE_Q, SDLK_QUOTE), Key::None) << "on a Dvorak one";
	EXPECT_EQ(pressed(SDL_SCANCODE_1, SDLK_AMPERSAND), Key::Digit1) << "a French digit takes Shift";
	EXPECT_EQ(pressed(SDL_SCANCODE_KP_3, SDLK_KP_3), Key::Digit3);
	EXPECT_EQ(pressed(SDL_SCANCODE_KP_0, SDLK_KP_0), Key::Digit0);
	// Held with Alt, Ctrl or the GUI key, S is no shortcut. Num Lock and Caps Lock are mere states
	// and change nothing.
	for (const int held : {KMOD_LALT, KMOD_RALT, KMOD_LGUI, KMOD_LCTRL})
		EXPECT_EQ(pressed(SDL_SCANCODE_S, SDLK_s, held), Key::None) << held;
	EXPECT_EQ(pressed(SDL_SCANCODE_S, SDLK_s, KMOD_NUM | KMOD_CAPS), Key::S);

	SDL_StartTextInput();
	EXPECT_EQ(pressed(SDL_SCANCODE_V, SDLK_v, KMOD_LCTRL), Key::V) << "a field pastes";
	EXPECT_EQ(pressed(SDL_SCANCODE_KP_7, SDLK_KP_7), Key::Digit7);
	ASSERT_EQ(Input::strokes().size(), 2u);
	EXPECT_EQ(Input::strokes().back().text, "7") << "without Num Lock the desktop writes nothing";
	// A 7 written here as well would appear twice beside SDL's own text event.
	pressed(SDL_SCANCODE_KP_7, SDLK_KP_7, KMOD_NUM);
	EXPECT_EQ(Input::strokes().size(), 1u) << "with it, the text comes by itself";
	Input::reset();
	SDL_QuitSubSystem(SDL_INIT_VIDEO);
	// The hint outlives the subsystem, so it is cleared for the tests that follow.
	SDL_SetHint(SDL_HINT_VIDEODRIVER, nullptr);
}

// Told as SDL does when a slow game asks only after several keys. An input method's own keys aren't told, and on some
// desktops its texts come last.
TEST(Input, WhatIsTypedAtOnceKeepsItsOrder) {
	const auto strike = [](SDL_Keycode sign, const char* written = nullptr, int held = KMOD_NONE) {
		SDL_Event event{};
		event.type = SDL_KEYDOWN;
		event.key.keysym = {SDL_GetScancodeFromKey(sign), sign, static_cast<Uint16>(held)};
		Input::take(event);
		if (written) Input::type(written);
		event.type = SDL_KEYUP;
		Input::take(event);
	};
	const auto commit = [](const char* text) {
		Input::type(text);
		Input::compose("");
	};
	// In the expected text a bar stands for Enter.
	struct {
		const char* typed;
		std::function<void()> happens;
	} const cases[] = {
	    {"gwóźdź",
	     [&] {
		     strike(SDLK_g, "g");
		     strike(SDLK_w, "w");
		     strike(SDLK_o, "ó", KMOD_RALT);
		     strike(SDLK_x, "ź", KMOD_RALT);
		     strike(SDLK_d, "d");
		     strike(SDLK_x, "ź", KMOD_RALT);
		     Input::compose("");
	     }},
	    {"fêté",
	     [&] {
		     strike(SDLK_f, "f");
		     Input::compose("^");
		     commit("ê");
		     strike(SDLK_t, "t");
		     commit("é");
	     }},
	    {"안 3안 ",
	     [&] {
		     for (const bool isFirst : {true, false}) {
			     Input::compose("안");
			     commit("안");
			     strike(SDLK_SPACE, " ");
			     if (isFirst) strike(SDLK_3, "3");
		     }
	     }},
	    {"！？|",
	     [&] {
		     // Enter is told first, yet belongs behind both texts that follow it within the same
		     // frame.
		     strike(SDLK_RETURN);
		     commit("！");
		     commit("？");
	     }},
	    {"|，",
	     [&] { // a desktop that has told of a key behind a text goes on in that way
		     Input::compose("hao");
		     strike(SDLK_LEFT);
		     Input::compose("");
		     Input::startFrame();
		     // Here Enter stays ahead of the text, the opposite of the case above, because of what
		     // the earlier frame has shown.
		     strike(SDLK_RETURN);
		     commit("，");
	     }},
	    {"你好，3|",
	     [&] {
		     Input::compose("nihao");
		     Input::startFrame();
		     // Both keys are told before the texts, but what was being composed since the frame
		     // before goes first, and the comma with it.
		     strike(SDLK_3, "3");
		     strike(SDLK_RETURN);
		     commit("你好");
		     commit("，");
	     }},
	};
	for (const auto& [typed, happens] : cases) {
		Input::reset();
		happens();
		std::string taken;
		// The events may be spread over several frames, so frames run until nothing waits. Strokes
		// still being composed are left out, as their text isn't final.
		do {
			Input::startFrame();
			for (const Input::Stroke& stroke : Input::strokes())
				if (!stroke.isComposing) taken += stroke.key == Key::Enter ? "|" : stroke.text;
		} while (!Input::isIdle());
		EXPECT_EQ(taken, typed);
	}
	Input::reset();
}

// By another program that takes the focus, or by the desktop, for a gesture of its own. SDL tells of the latter only
// when the next finger comes down.
TEST(Input, WhatIsTakenAwayIsNotPressed) {
	using Events = std::vector<std::pair<int, int>>; // their types and fingers
	const auto tell = [](const Events& events) {
		for (const auto& [type, finger] : events) {
			SDL_Event event{};
			event.type = type;
			if (type == SDL_MOUSEBUTTONDOWN || type == SDL_MOUSEBUTTONUP) event.button.button = SDL_BUTTON_LEFT;
			if (type == SDL_WINDOWEVENT) event.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
			// SDL numbers its finger events above those of the window and the mouse, so one
			// comparison picks them out.
			if (type >= SDL_FINGERDOWN) event.tfinger.fingerId = finger;
			Input::take(event);
		}
		Input::startFrame();
	};
	// Either the window loses the focus, or the button and finger 0 come up and the finger taps
	// once more. Neither way tells that finger 1 was lifted.
	const Events ways[] = {
	    {{SDL_WINDOWEVENT, 0}},
	    {{SDL_MOUSEBUTTONUP, 0}, {SDL_FINGERUP, 0}, {SDL_FINGERDOWN, 0}, {SDL_FINGERUP, 0}},
	};
	for (const auto& way : ways) {
		Input::reset();
		tell({{SDL_MOUSEBUTTONDOWN, 0}, {SDL_FINGERDOWN, 0}, {SDL_FINGERDOWN, 1}});
		EXPECT_TRUE(Input::held());
		EXPECT_EQ(Input::touches(), 2);
		tell(way);
		EXPECT_TRUE(Input::released());
		EXPECT_FALSE(Input::isPointerInside());
		tell({{SDL_MOUSEWHEEL, 0}});
		EXPECT_TRUE(Input::isPointerInside()) << "the wheel turns what lies under a mouse that lies still";
		// One new finger makes 1 touch and not 2, so finger 1 has been forgotten.
		tell({{SDL_MOUSEBUTTONDOWN, 0}, {SDL_FINGERDOWN, 0}});
		EXPECT_EQ(Input::touches(), 1);
	}
	Input::reset();
}

// The display says that the mouse has left, and names no window when the finger is lifted.
TEST(Input, AFingerTapsWhereTheMouseWas) {
	Input::reset();
	SDL_Event press{}, finger{}, leave{}, release{};
	press.type = SDL_MOUSEBUTTONDOWN;
	press.button.button = release.button.button = SDL_BUTTON_LEFT;
	press.button.windowID = 1;
	finger.type = SDL_FINGERDOWN;
	leave.type = SDL_WINDOWEVENT;
	leave.window.event = SDL_WINDOWEVENT_LEAVE;
	release.type = SDL_MOUSEBUTTONUP;
	press.button.x = release.button.x = 30;
	for (const SDL_Event& event : {press, finger, leave}) Input::take(event);
	Input::startFrame();
	// The first frame would show the press in any case. Only a second one proves that leaving
	// hasn't released the button, as it does for a mouse without a finger.
	Input::startFrame();
	EXPECT_TRUE(Input::held());
	Input::take(release);
	Input::startFrame();
	EXPECT_TRUE(Input::released() && Input::isPointerInside());
	EXPECT_EQ(Input::pointer().x, 30);
	Input::reset();
}
