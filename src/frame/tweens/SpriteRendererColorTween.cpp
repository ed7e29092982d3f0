/*
 * Colours the given renderer, or looks one up at each step.
 */
#include "frame/tweens/SpriteRendererColorTween.h"

LISTED(SpriteRendererColorTween)

void SpriteRendererColorTween::Apply(Color color) {
	(m_spriteRenderer ? m_spriteRenderer : find<SpriteRenderer>())->setColor(color);
}
