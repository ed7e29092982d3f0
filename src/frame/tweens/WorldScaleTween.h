#pragma once

#include "frame/tweens/ScaleTween.h"

// Scales a thing in the world.
class WorldScaleTween : public ScaleTween {
	FIELDS(WorldScaleTween, m_targetTransform)
};
