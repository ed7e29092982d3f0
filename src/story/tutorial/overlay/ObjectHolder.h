#pragma once

#include "engine/scene/Component.h"

class ArrowControl;
class CutOutControl;
class TutorialScroll;

// What the tutorial lays over a scene: the pointer, the shade, and the means to bring a building into sight.
class ObjectHolder : public Component {
public:
	Ref<ArrowControl> m_arrowCtrl;
	Ref<CutOutControl> m_cutOutCtrl;
	Ref<TutorialScroll> m_tutScroll;

private:
	void created() override;

	FIELDS(ObjectHolder, m_arrowCtrl, m_cutOutCtrl, m_tutScroll)
};
