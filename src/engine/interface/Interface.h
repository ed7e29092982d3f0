#pragma once

#include "engine/base/Event.h"
#include "engine/interface/Control.h"

// Brings what the player does to the thing it is meant for: presses, drags and the wheel to what lies under the
// pointer, keys to the focus.
class Interface {
public:
	// Once in each frame, between Input's new frame and the world's step.
	static void step();

	// Taps whatever answers presses, on the object or above it, as if the pointer had, and whatever lies in front.
	// False when nothing does.
	static bool tap(Ref<Object> object, Vec2 screenPoint);
	// Presses the control that has the focus, as Enter does.
	static void submit(Ref<Control> control);

	// Lives while the player gets what they have pressed a control for, or a key: what opens meanwhile was asked for.
	class Answer {
	public:
		explicit Answer(Ref<Control> control = {});
		~Answer();
		Answer(const Answer&) = delete;
		Answer& operator=(const Answer&) = delete;

	private:
		Ref<Control> m_before;
		bool m_isWithinAnother;
	};

	// The player has pressed a control that isn't switched off, which has answered by now and may be gone.
	static inline Event<> OnControlPressed;
	// The one whose press is being answered at this moment, or none.
	static Ref<Control> answering();

	// Nobody means what they can't have seen yet. So long does it take to see what has come to the front, or what a
	// press has brought. Two presses in one place within that time are a double click, and the second is lost where
	// something else lies by now.
	static constexpr double timeToSee = 0.6; // seconds
	// Whether the last press was the second half of one. It is no wish to take back what the first has done.
	static bool isDoubleClick();

	// Something else lies in front, or where the player has pressed.
	static void changeFront();
	static bool isFrontSeen();
	// Whether the hand that presses came to this place, or this key, after the front had changed, or has rested since.
	// Others may tap on blindly, so they confirm nothing that costs.
	static bool hasLooked();
	// For what has just come to the front, when the player knew what it asks for before they pressed.
	static void countAsLook();
	// A window has come to the front, or what was pressed has gone. If the player hasn't asked for it, presses are lost
	// until it could be seen.
	static void interrupt();
	static bool isInterrupted();

	// When the player did what this frame shows, in real seconds since the launch. What came while a picture took its
	// time counts from before it: nobody who did that had seen it.
	static double timeOfInput() { return s_timeOfInput; }
	// Seconds since the player has last pressed, held, turned, typed or moved anything.
	static double restedFor();

	// Forgets everything, such as a press that never ended.
	static void reset();

private:
	static void keepTime();
	static inline double s_timeOfInput = 0;
};
