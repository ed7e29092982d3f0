#pragma once

#include "engine/base/Geometry.h"
#include "engine/data/Enum.h"

#include <string>
#include <vector>

union SDL_Event;

ENUM(Key, None, Escape, Enter, Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown, Shift,
     Control, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z, Digit0, Digit1, Digit2,
     Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9)

// What the player does with the pointer, the wheel and the keys, as it stands for one whole frame.
class Input {
public:
	// The mouse, or the first finger, in pixels from the screen's lower left corner.
	static Vec2 pointer() { return s_now.pointer; }
	// How far it went since the last frame; exactly 0 when it was still.
	static Vec2 pointerMove() { return s_now.move; }
	static bool isPointerInside() { return s_now.isInside; }
	// Went down in this frame, is down, was let go in this frame. Leaving the window lets go too.
	static bool pressed() { return s_now.pressed; }
	static bool held() { return s_now.held; }
	static bool released() { return s_now.released; }
	// Fingers on the screen; a pressed mouse counts as one.
	static int touches();
	// Notches turned, upward and to the right.
	static Vec2 wheel() { return s_now.wheel; }

	// Keys, unless something that is typed into has taken them.
	static bool pressed(Key key);
	static bool held(Key key);

	// What was typed, in its order: characters, a key that went down or repeats, or all that an input method is now
	// composing, which may be nothing any more.
	struct Stroke {
		Key key = Key::None;
		std::string text;
		bool shift = false, control = false, repeats = false, isComposing = false;
	};
	static const std::vector<Stroke>& strokes() { return s_now.strokes; }
	// Whoever has taken a composition as it stands tells so: the input method forgets it, and if it sends it as text
	// after all, that is lost.
	static void endComposition(std::string taken);
	// Hides the keys of this frame from everyone who asks later.
	static void takeKeys();

	// What happens from here on shows in the frames after the next call of startFrame. No frame holds more than one
	// press or release, so that each is seen, and seen where it happened.
	static void movePointer(Vec2 to);
	static void leavePointer();
	static void pressPointer();
	static void releasePointer();
	static void turnWheel(Vec2 notches);
	static void pressKey(Key key, bool repeats = false);
	static void releaseKey(Key key);
	// What a key writes follows that key. All other text comes from an input method, and so does what is composed.
	static void type(std::string text);
	static void compose(std::string text);
	// The same from the window's own events.
	static void take(const SDL_Event& event);

	static void startFrame();
	// Whether everything that happened has shown in a frame.
	static bool isIdle();
	static void reset();

private:
	struct Frame {
		Vec2 pointer, move, wheel;
		bool isInside = false, pressed = false, held = false, released = false;
		std::vector<Stroke> strokes;
	};
	static Frame s_now;
};
