#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Fields.h"

#include <map>
#include <string>

// What the player has seen and claimed of one promotion of another game.
struct CrossPromotionData {
	bool deeplinkFromOtherGameAvailable = false;
	bool deeplinkRewardFromOtherGameClaimed = false;
	bool deepLinkToOtherGameOpened = false;
	bool deeplinkRewardInThisGameClaimed = false;
	bool highlightButton = false;
	DateTime lastTimePopupShown;

	FIELDS(CrossPromotionData, deeplinkFromOtherGameAvailable, deeplinkRewardFromOtherGameClaimed,
	       deepLinkToOtherGameOpened, deeplinkRewardInThisGameClaimed, highlightButton, lastTimePopupShown)
};

class CrossPromotion {
public:
	void init() {}
	// Made and saved when it is first asked for.
	CrossPromotionData& Get(const std::string& id);

private:
	std::map<std::string, CrossPromotionData> data;

	FIELDS(CrossPromotion, data)
};
