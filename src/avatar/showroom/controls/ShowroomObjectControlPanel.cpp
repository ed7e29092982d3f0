#include "avatar/showroom/controls/ShowroomObjectControlPanel.h"

#include "avatar/showroom/controls/ShowroomControl.h"

LISTED(ShowroomObjectControlPanel)

void ShowroomObjectControlPanel::setTarget(Ref<ShowroomObject> target) {
	m_target = target;
	m_hint->setActive(!target);
	m_selectionHighlight->setActive(bool(target));
	for (const Ref<ShowroomControl>& control : object()->findAllBelow<ShowroomControl>()) control->setTarget(target);
	followTarget();
}

// The frame takes the target's size, not its scale, so that its line keeps its width.
void ShowroomObjectControlPanel::followTarget() {
	constexpr Vec2 margins{36, 36};
	if (!m_target) return;
	const Object& target = *m_target->object();
	m_selectionHighlight->setPosition(target.position());
	m_selectionHighlight->setLocalAngles(target.localAngles());
	m_selectionHighlight->setSize(target.size() * m_target->scale() + margins);
}
