/*
 * Takes a target only if it fits and hides otherwise, so show() can rely on a fitting m_target.
 */
#include "avatar/showroom/controls/ShowroomControl.h"

#include "frame/sound/SoundManager.h"

LISTED(ShowroomControl)

void ShowroomControl::setTarget(Ref<ShowroomObject> target) {
	m_target = target && fits(target) ? target : Ref<ShowroomObject>();
	object()->setActive(bool(m_target));
	if (m_target) show();
}

void ShowroomControl::changed() const {
	SoundManager::instance().Play(m_clickSound);
	manager().refresh();
}
