#pragma once

#include "core/settings/GarrisonSettings.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

// One of the parts that an outfit box may hold: grey until the player has it, then ticked.
class OutfitBoxRewardImage : public Component {
public:
	void Setup(const GarrisonSettings::BoxOutfit& outfit);

private:
	Ref<Object> checkMark;
	Ref<Image> buttonImage;
	Ref<Label> m_name;
	Ref<Image> m_colorDot; // tells parts of the same name apart

	FIELDS(OutfitBoxRewardImage, checkMark, buttonImage, m_name, m_colorDot)
};
