#pragma once

#include "avatar/showroom/ShowroomObject.h"

// Puts a frame round the selected thing, and hands it to all the controls below.
class ShowroomObjectControlPanel : public Component {
public:
	// Without a target a hint takes the controls' place.
	void setTarget(Ref<ShowroomObject> target);

private:
	void lateUpdate() override { followTarget(); }
	void followTarget();

	Ref<Object> m_selectionHighlight, m_hint;

	Ref<ShowroomObject> m_target;

	FIELDS(ShowroomObjectControlPanel, m_selectionHighlight, m_hint)
};
