#pragma once

#include "avatar/PlayerCatPartDisplayCase.h"
#include "core/settings/GarrisonSettings.h"

// One of the parts that an outfit box may hold, worn by the player's own cat: ticked once the player has it.
class OutfitBoxRewardImage : public Component {
public:
	void Setup(const GarrisonSettings::BoxOutfit& outfit);

private:
	Ref<Object> checkMark;
	Ref<PlayerCatPartDisplayCase> m_display;

	FIELDS(OutfitBoxRewardImage, checkMark, m_display)
};
