#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

struct Reward;

// A picture with an amount, for another component to fill.
class LevelupRewardImage : public Component {
public:
	void show(const Reward& reward);
	// In red while the player has less.
	void showCost(RewardEnum kind, int amount);

	Ref<Image> m_image;
	Ref<Label> m_amount;

	FIELDS(LevelupRewardImage, m_image, m_amount)
};
