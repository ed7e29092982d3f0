/*
 * Blends from StartVal towards EndVal; a modifier of 0.5 stops halfway, and one above 1 counts as
 * 1.
 */
#include "frame/tweens/UIColorTween.h"

LISTED(UIColorTween)

void UIColorTween::Play(float toModifier) {
	const Color start = StartVal(), target = lerp(start, EndVal(), clamp01(toModifier));
	Run(start, target, PartOfWay(start, target) * m_duration);
}

void UIColorTween::Apply(Color color) { (m_img ? m_img : find<Graphic>())->setColor(color); }
