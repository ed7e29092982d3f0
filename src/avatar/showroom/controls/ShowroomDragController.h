#pragma once

#include "engine/interface/PointerTarget.h"

class ShowroomManager;
class ShowroomObject;

// The stage under the pointer: a press selects what lies there, or nothing, and a drag moves it.
class ShowroomDragController : public PointerTarget {
public:
	bool needsRect() const override { return true; }
	bool takesDrags() const override { return true; }
	void pressed(Vec2 point) override;
	void dragged(Vec2 point) override;

private:
	Ref<ShowroomObject> objectAt(Vec2 worldPoint) const;

	Ref<ShowroomManager> m_showroomManager;

	Vec2 m_mouseOffset; // from the pointer to the middle of what it holds, in the world

	FIELDS(ShowroomDragController, m_showroomManager)
};
