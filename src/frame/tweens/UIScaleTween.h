#pragma once

#include "frame/tweens/ScaleTween.h"

// Scales a part of the interface.
class UIScaleTween : public ScaleTween {
public:
	void Play() override { Play(object()); }
	// On another object, this time.
	void Play(Ref<Object> target);
	using ScaleTween::PlayFlipped;

	FIELDS(UIScaleTween)
	OPERATIONS(UIScaleTween, PlayFlipped)
};
