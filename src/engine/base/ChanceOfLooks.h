#pragma once

#include "engine/base/Random.h"

// For how things look, which is no matter of the game's rules: whoever draws from it leaves Random::shared() alone.
inline Random& chanceOfLooks() {
	static Random chance(1);
	return chance;
}
