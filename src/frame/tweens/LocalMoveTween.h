#pragma once

#include "frame/tweens/MoveTween.h"

// Moves an object beside its parent.
class LocalMoveTween : public MoveTween {
public:
	using MoveTween::Play;
	void Play(Ref<Object> target);

private:
	Vec3 Current() const override;
	void Apply(Vec3 position) override;

	FIELDS(LocalMoveTween)
};
