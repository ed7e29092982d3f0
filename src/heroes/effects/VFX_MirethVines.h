#pragma once

#include "engine/draw/Material.h"
#include "engine/scene/Component.h"

// Vines that grow over something.
class VFX_MirethVines : public Component {
public:
	void Appear();

private:
	Task dissolve();

	Ref<Material> m_dissolveMaterial;
	float dissolveTime = 1.5f;

	FIELDS(VFX_MirethVines, m_dissolveMaterial, dissolveTime)
	OPERATIONS(VFX_MirethVines, Appear)
};
