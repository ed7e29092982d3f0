/*
 * Turns pointer positions into world points, selects what was pressed, and moves the target while
 * the pointer drags.
 */
#include "avatar/showroom/controls/ShowroomDragController.h"

#include "avatar/showroom/ShowroomManager.h"

LISTED(ShowroomDragController)

void ShowroomDragController::pressed(Vec2 point) {
	const Vec2 pointer = Camera::main()->screenToWorld(point);
	const Ref<ShowroomObject> grabbed = objectAt(pointer);
	m_showroomManager->setNewTarget(grabbed);
	// Keeps the thing from jumping to the pointer: grabbed at 95 with its middle at 100, it stays
	// 5 ahead.
	if (grabbed) m_mouseOffset = grabbed->object()->position().xy() - pointer;
}

void ShowroomDragController::dragged(Vec2 point) {
	m_showroomManager->moveTarget(Camera::main()->screenToWorld(point) + m_mouseOffset);
}

// The selected thing keeps the grab, even where others lie in front of it.
Ref<ShowroomObject> ShowroomDragController::objectAt(Vec2 worldPoint) const {
	Ref<ShowroomObject> foremost;
	for (const Ref<ShowroomObject>& thing : m_showroomManager->getAllObjects()) {
		if (!thing->contains(worldPoint)) continue;
		if (thing == m_showroomManager->target()) return thing;
		// No early return here, since a later thing in the list lies further in front.
		foremost = thing;
	}
	return foremost;
}
