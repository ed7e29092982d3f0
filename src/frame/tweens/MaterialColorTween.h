#pragma once

#include "engine/draw/Material.h"
#include "frame/tweens/TweenBetween.h"

// Changes a material's main colour, for everything that is drawn with it.
class MaterialColorTween : public TweenBetween<Color> {
	void Apply(Color color) override;

	Ref<Material> m_mat;

	FIELDS(MaterialColorTween, m_mat, m_minVal, m_maxVal)
};
