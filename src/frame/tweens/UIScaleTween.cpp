/*
 * Stores the target first, then lets ScaleTween play on it.
 */
#include "frame/tweens/UIScaleTween.h"

LISTED(UIScaleTween)

void UIScaleTween::Play(Ref<Object> target) {
	m_targetTransform = target;
	// Qualified, as the virtual Play() would call back here without end.
	ScaleTween::Play();
}
