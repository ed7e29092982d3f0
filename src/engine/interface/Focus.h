#pragma once

#include "engine/interface/Control.h"

// The control that the keys operate. Tab and the arrow keys move the focus from control to control and show where it
// is; a press takes it there without showing it.
class Focus {
public:
	static Ref<Control> control();
	static void set(Ref<Control> control, bool shown = false);
	static bool isShown();
	// Shows it again where a screen left it that has gone, if it is still there.
	static void returnTo(Ref<Control> control);
	// Shows the player what to press next, unless they have turned to the pointer or already chosen something.
	static void leadTo(Ref<Control> control);
	// Told of what comes to the front. Where nothing has the focus, Tab begins in it, and Enter and the space bar press
	// the only thing that it offers, unless the screen keeps them for itself.
	static void setStart(Ref<Object> object, std::vector<Key> kept = {});

	// For the Interface. The player has turned from the keys to the pointer.
	static void followPointer();
	// What had the focus may be gone since it was pressed. The keys go on to what comes next on the same screen.
	static void replaceLost();
	// True when the stroke is used up.
	static bool take(const Input::Stroke& stroke);
	static void reset();
};
