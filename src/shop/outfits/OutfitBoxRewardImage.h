#pragma once

#include "core/settings/GarrisonSettings.h"
#include "engine/interface/Image.h"

// One of the parts that an outfit box may hold, as a picture of its kind: grey until the player has it, and then
// ticked.
class OutfitBoxRewardImage : public Component {
public:
	void Setup(const GarrisonSettings::BoxOutfit& outfit);

private:
	Ref<Object> checkMark;
	Ref<Image> buttonImage;

	FIELDS(OutfitBoxRewardImage, checkMark, buttonImage)
};
