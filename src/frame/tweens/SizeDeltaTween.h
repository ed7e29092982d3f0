#pragma once

#include "frame/tweens/RectTween.h"

// Resizes its rectangle. Here it is the way forward that the modifier slows or hurries.
class SizeDeltaTween : public RectTween {
	Vec2 Current() const override;
	void Apply(Vec2 size) override;
	float Duration() const override;

	FIELDS(SizeDeltaTween)
};
