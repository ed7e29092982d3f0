#pragma once

#include "frame/tweens/TweenBetween.h"

// Scales an object, its own unless another is given. Played again on the way, it begins anew.
class ScaleTween : public TweenBetween<Vec3> {
public:
	void Play() override;

protected:
	ScaleTween() : TweenBetween({1, 1, 1}, {2, 2, 2}) {}

	void Apply(Vec3 scale) override;

	Ref<Object> m_targetTransform;

	FIELDS(ScaleTween, m_minVal, m_maxVal, m_flipMinMax)
};
