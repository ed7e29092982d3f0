#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/draw/Material.h"
#include "engine/draw/Sprite.h"

// The icons of rewards, which are named like their RewardEnum, and the materials that the game's code uses. What is
// missing is empty, with a warning in the log.
class SpriteManager {
public:
	static SpriteManager& instance();

	Ref<Sprite> getReward(RewardEnum kind) const { return getReward(enumText(kind)); }
	Ref<Sprite> getReward(const std::string& name) const;
	Ref<Material> getMaterial(const std::string& name) const;
	// Takes the colour from what isn't earned yet or can't be had now; no material for the rest.
	Ref<Material> greyUnless(bool isWithinReach) const;
};
