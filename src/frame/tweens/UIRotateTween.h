#pragma once

#include "frame/tweens/TweenBetween.h"

// Turns its object. More than a full turn is made in full: from 0 to 720 degrees it spins twice.
class UIRotateTween : public TweenBetween<Vec3> {
	void Apply(Vec3 angles) override;

	FIELDS(UIRotateTween, m_minVal, m_maxVal)
};
