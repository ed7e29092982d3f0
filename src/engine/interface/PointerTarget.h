#pragma once

#include "engine/scene/Component.h"

// A component that answers the pointer: the one that is meant is the nearest on the thing under it, or above that.
// Points are in pixels of the screen.
class PointerTarget : public Component {
public:
	// What it answers; the rest goes to the next one above.
	virtual bool takesPresses() const { return true; }
	virtual bool takesDrags() const { return false; }
	virtual bool takesWheel() const { return false; }

	virtual void pointerEntered() {}
	virtual void pointerLeft() {}
	virtual void pressed(Vec2 /*point*/) {}
	virtual void released(Vec2 /*point*/) {}
	// Pressed and let go over the same target.
	virtual void clicked(Vec2 /*point*/) {}
	// The pointer went down on it, or on something below it; a drag may follow.
	virtual void dragPrepared(Vec2 /*point*/) {}
	virtual void dragBegan(Vec2 /*point*/) {}
	virtual void dragged(Vec2 /*point*/) {}
	// Comes after the release and a click that may go with it.
	virtual void dragEnded(Vec2 /*point*/) {}
	virtual void wheelTurned(Vec2 /*notches*/) {}

	FIELDS(PointerTarget)
};
