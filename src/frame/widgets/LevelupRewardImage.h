#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

// A picture with an amount, for another component to fill.
class LevelupRewardImage : public Component {
public:
	Ref<Image> m_image;
	Ref<Label> m_amount;

	FIELDS(LevelupRewardImage, m_image, m_amount)
};
