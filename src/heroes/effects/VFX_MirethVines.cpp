#include "heroes/effects/VFX_MirethVines.h"

LISTED(VFX_MirethVines)

void VFX_MirethVines::Appear() {
	stopTasks();
	start(dissolve());
}

Task VFX_MirethVines::dissolve() {
	for (float passed = 0; passed < dissolveTime; passed += static_cast<float>(Time::frame())) {
		m_dissolveMaterial->setNumber("_Dissolve", 1 - passed / dissolveTime);
		co_await nextFrame();
	}
	m_dissolveMaterial->setNumber("_Dissolve", 0);
}
