/*
 * Gives RectTween a position to read, write and time.
 */
#pragma once

#include "frame/tweens/RectTween.h"

// Moves its rectangle.
class AnchoredMoveTween : public RectTween {
	Vec2 Current() const override;
	void Apply(Vec2 position) override;
	float Duration() const override;

	FIELDS(AnchoredMoveTween)
};
