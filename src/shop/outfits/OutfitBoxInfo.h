#pragma once

#include "core/settings/GarrisonSettings.h"
#include "frame/screens/Window.h"

class RowList;

// Lists all that an outfit box may hold. A tap on a part shows it on the player's cat.
class OutfitBoxInfo : public Window {
public:
	void Show() override;

private:
	void preview(GarrisonSettings::BoxOutfit outfit);

	Ref<RowList> m_rewardImages;

	FIELDS(OutfitBoxInfo, m_rewardImages)
};
