/*
 * Fades the "_Dissolve" number of a material over time, where 0 shows the vines and 1 hides them.
 * Each change stops the running task first, so two never write at once.
 */
#include "heroes/effects/VFX_MirethVines.h"

LISTED(VFX_MirethVines)

void VFX_MirethVines::InstantAppear() {
	// A fade still running would overwrite the 0 in the next frame.
	stopTasks();
	m_dissolveMaterial->setNumber("_Dissolve", 0);
}

void VFX_MirethVines::change(Ref<Material> material, float from, float to) {
	stopTasks();
	start(dissolve(material, from, to));
}

Task VFX_MirethVines::dissolve(Ref<Material> material, float from, float to) {
	for (float passed = 0; passed < dissolveTime; passed += static_cast<float>(Time::frame())) {
		// Halfway through, Freeze with 0.25 stands at 0.125.
		material->setNumber("_Dissolve", std::lerp(from, to, passed / dissolveTime));
		co_await nextFrame();
	}
	// The loop ends before it writes the goal itself; with a time of 0 this line does it all.
	material->setNumber("_Dissolve", to);
}
