/*
 * Fires the start trigger at the start and at each later showing, and "Sit" on demand.
 */
#include "heroes/effects/UICat_AnimControl.h"

#include "engine/animate/Animator.h"
#include "engine/scene/Object.h"

LISTED(UICat_AnimControl)

void UICat_AnimControl::Sit() { find<Animator>()->setTrigger("Sit"); }

void UICat_AnimControl::started() {
	m_hasStarted = true;
	pose();
}

void UICat_AnimControl::enabled() {
	// A call before started() is left out, as started() poses the figure itself.
	if (m_hasStarted) pose();
}

void UICat_AnimControl::pose() {
	if (startTrigger != "null") find<Animator>()->setTrigger(startTrigger);
}
