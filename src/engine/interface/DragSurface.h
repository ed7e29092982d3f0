#pragma once

#include "engine/interface/AuthoredEvent.h"
#include "engine/interface/PointerTarget.h"

// An area that tells how the pointer is used on it, in points of the screen. When a drag ends, the order is release,
// click, end of the drag, so that a click which only ends a drag can be told from a real one.
class DragSurface : public PointerTarget {
public:
	AuthoredEvent<Vec2> OnPress, OnBeginDrag, OnDrag, OnEndDrag, OnRelease, OnClick;

	bool needsRect() const override { return true; }
	bool takesDrags() const override { return true; }
	void pressed(Vec2 point) override { OnPress(point); }
	void released(Vec2 point) override { OnRelease(point); }
	void clicked(Vec2 point) override { OnClick(point); }
	void dragBegan(Vec2 point) override { OnBeginDrag(point); }
	void dragged(Vec2 point) override { OnDrag(point); }
	void dragEnded(Vec2 point) override { OnEndDrag(point); }

	FIELDS(DragSurface, OnPress, OnBeginDrag, OnDrag, OnEndDrag, OnRelease, OnClick)
};
