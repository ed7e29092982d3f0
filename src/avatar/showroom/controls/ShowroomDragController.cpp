#include "avatar/showroom/controls/ShowroomDragController.h"

#include "avatar/showroom/ShowroomManager.h"

LISTED(ShowroomDragController)

void ShowroomDragController::pressed(Vec2 point) {
	const Vec2 pointer = Camera::main()->screenToWorld(point);
	const Ref<ShowroomObject> grabbed = objectAt(pointer);
	m_showroomManager->setNewTarget(grabbed);
	if (grabbed) m_mouseOffset = grabbed->object()->position().xy() - pointer;
}

// A thing's middle stays on the stage, so that it can always be grabbed again.
void ShowroomDragController::dragged(Vec2 point) {
	const Ref<ShowroomObject> target = m_showroomManager->target();
	if (!target) return;
	const auto corners = object()->worldCorners();
	const Vec2 wanted = Camera::main()->screenToWorld(point) + m_mouseOffset, now = target->object()->position().xy();
	target->object()->setPosition({target->lockX ? now.x : std::clamp(wanted.x, corners[0].x, corners[2].x),
	                               target->lockY ? now.y : std::clamp(wanted.y, corners[0].y, corners[2].y)});
}

// The selected thing keeps the grab, even where others lie in front of it.
Ref<ShowroomObject> ShowroomDragController::objectAt(Vec2 worldPoint) const {
	Ref<ShowroomObject> foremost;
	for (const Ref<ShowroomObject>& thing : m_showroomManager->getAllObjects()) {
		if (!thing->contains(worldPoint)) continue;
		if (thing == m_showroomManager->target()) return thing;
		foremost = thing;
	}
	return foremost;
}
