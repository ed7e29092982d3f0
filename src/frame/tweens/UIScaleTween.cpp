#include "frame/tweens/UIScaleTween.h"

void UIScaleTween::Play(Ref<Object> target) {
	m_targetTransform = target;
	ScaleTween::Play();
}
