#pragma once

#include "core/rewards/Reward.h"
#include "engine/assets/Assets.h"
#include "online/promotion/CrossPromotion.h"

// Another game that this one points to.
struct CrossPromotionInfo {
	CrossPromotionData& record() const;
	// While an event's pass bears its id, the visit is one of that pass's missions.
	bool isPartOfPass() const;

	std::string id, url;
	int daysBetweenReminder = 3;
	std::vector<Reward> rewardDeeplinkSend;    // for opening the other game's page
	std::vector<Reward> rewardDeeplinkReceive; // for having come from there

	FIELDS(CrossPromotionInfo, id, url, daysBetweenReminder, rewardDeeplinkSend, rewardDeeplinkReceive)
};

class CrossPromotionSettings : public Asset {
public:
	// Null for an id that there isn't, and for a promotion without an address.
	static const CrossPromotionInfo* getInfo(const std::string& id);

	std::vector<CrossPromotionInfo> crossPromotionInfos;

	FIELDS(CrossPromotionSettings, crossPromotionInfos)
};
