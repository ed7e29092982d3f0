#pragma once

#include "engine/base/Event.h"
#include "engine/interface/Control.h"

// Brings what the player does to the thing it is meant for: presses, drags and the wheel to what lies under the
// pointer, keys to the control that has the focus.
class Interface {
public:
	// Once in each frame, between Input's new frame and the world's step.
	static void step();

	// Taps whatever answers presses, on the object or above it, as if the pointer had, and whatever lies in front.
	// False when nothing does.
	static bool tap(Ref<Object> object, Vec2 screenPoint);

	// The player has pressed a control that isn't switched off, which has answered by now and may be gone.
	static inline Event<> OnControlPressed;
	// The one whose press is being answered at this moment, or none.
	static Ref<Control> answering();

	// Tab and the arrow keys move the focus from control to control and show where it is; a press takes it there
	// without showing it.
	static Ref<Control> focus();
	static void setFocus(Ref<Control> control, bool shown = false);
	static bool showsFocus();
	// Shows it again where a screen left it that has gone, if it is still there.
	static void returnFocus(Ref<Control> control);
	// Told of what comes to the front. Where nothing has the focus, Tab begins in it. The space bar presses what has
	// the focus, unless the screen keeps it for itself.
	static void setFocusStart(Ref<Object> object, bool keepsSpace = false);
	// What lies under the pointer has another meaning from now on: if a double click brought that about, its second
	// half isn't meant for it. Whatever comes to the front does so by itself.
	static void changeMeaning();
	// Something has come to the front. If the player hasn't asked for it in this very frame, presses are for a moment
	// still meant for what it covers, and lost.
	static void interrupt();
	static bool isInterrupted();
	// Seconds since the player has last pressed, held, turned, typed or moved anything.
	static double restedFor();

	// Forgets everything, such as a press that never ended.
	static void reset();
};
