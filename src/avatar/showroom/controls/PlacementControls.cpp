/*
 * Steps through the things on the stage and turns, mirrors, reorders or removes the selected one.
 * The button handlers work on m_target and end in changed().
 */
#include "avatar/showroom/controls/PlacementControls.h"

#include "frame/menus/IndexButton.h"

LISTED(ShowroomSelectObjectControl)
LISTED(ShowroomRotateControl)
LISTED(ShowroomScaleControl)
LISTED(ShowroomSpriteOrderControl)
LISTED(ShowroomRemoveObjectControl)

void ShowroomSelectObjectControl::show() {
	// The sorting order doubles as an index into getAllObjects(), which is how select() reads it.
	m_pager->Setup(m_target->getSortingOrder(), static_cast<int>(manager().getAllObjects().size()),
	               {this, &ShowroomSelectObjectControl::select});
}

void ShowroomRotateControl::rotate(bool right) {
	const float fullTurn = m_rotateSlider->maximum();
	// Turning left adds the rest of a turn, so 0 becomes 355, not -5, if the maximum is 360.
	m_target->setAngle(
	    std::fmod(m_target->angle() + (right ? m_degreesPerClick : fullTurn - m_degreesPerClick), fullTurn));
	changed();
}

void ShowroomSpriteOrderControl::flip() {
	m_target->flip();
	changed();
}

void ShowroomSpriteOrderControl::bringToBackButton() {
	m_target->object()->setFirstSibling();
	changed();
}

void ShowroomSpriteOrderControl::bringToFrontButton() {
	m_target->object()->setLastSibling();
	changed();
}

void ShowroomRemoveObjectControl::removeObject() {
	manager().destroyTarget(m_target);
	changed();
}
