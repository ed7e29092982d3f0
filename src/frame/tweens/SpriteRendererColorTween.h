#pragma once

#include "engine/draw/SpriteRenderer.h"
#include "frame/tweens/TweenBetween.h"

// Recolours a sprite in the world, its object's own unless another is given.
class SpriteRendererColorTween : public TweenBetween<Color> {
	void Apply(Color color) override;

	Ref<SpriteRenderer> m_spriteRenderer;

	FIELDS(SpriteRendererColorTween, m_spriteRenderer, m_minVal, m_maxVal)
};
