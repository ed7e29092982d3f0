#pragma once

#include "engine/draw/Material.h"
#include "engine/scene/Component.h"

// Vines that grow over something and wither again, or are caught by frost. A new change ends the one under way.
class VFX_MirethVines : public Component {
public:
	void InstantAppear();
	void Appear() { change(m_dissolveMaterial, 1, 0); }
	void Disappear() { change(m_dissolveMaterial, 0, 1); }
	void Freeze() { change(m_freezeMaterial, 0, freezeFloat); }
	void FreezeDisappear() { change(m_freezeMaterial, freezeFloat, 1); }

private:
	void change(Ref<Material> material, float from, float to);
	Task dissolve(Ref<Material> material, float from, float to);

	Ref<Material> m_dissolveMaterial, m_freezeMaterial;
	float dissolveTime = 1.5f;
	float freezeFloat = 0.25f; // how much of the vines the frost eats

	FIELDS(VFX_MirethVines, m_dissolveMaterial, m_freezeMaterial, dissolveTime, freezeFloat)
	OPERATIONS(VFX_MirethVines, InstantAppear, Appear, Disappear, Freeze, FreezeDisappear)
};
