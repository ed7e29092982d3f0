#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

struct Reward;

// A picture with an amount, for another component to fill.
class LevelupRewardImage : public Component {
public:
	void show(const Reward& reward);

	Ref<Image> m_image;
	Ref<Label> m_amount;

	FIELDS(LevelupRewardImage, m_image, m_amount)
};
