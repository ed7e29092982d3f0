#pragma once

#include "frame/tweens/MoveTween.h"

// Moves an object through the world.
class WorldMoveTween : public MoveTween {
public:
	// The other way than authored.
	void PlayFlipped();

private:
	Vec3 Current() const override;
	void Apply(Vec3 position) override;

	FIELDS(WorldMoveTween)
	OPERATIONS(WorldMoveTween, PlayFlipped)
};
