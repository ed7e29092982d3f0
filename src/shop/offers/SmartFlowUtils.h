#pragma once

#include "engine/assets/Assets.h"
#include "shop/offers/SmartFlowReward.h"

#include <vector>

// What the special offer holds for a player whose saved game brings none of its own, and from which level.
class SpecialOfferSettings : public Asset {
public:
	int m_level = 1;
	std::vector<SmartFlowReward> m_rewards;

	FIELDS(SpecialOfferSettings, m_level, m_rewards)
};

// The rules of the two bundles whose goods lie in the saved game: the special offer, which is for sale once and for a
// day, and the retention reward, which is free.
class SmartFlowUtils {
public:
	using Rewards = std::vector<SmartFlowReward>;
	static constexpr const char* SpecialOfferItem = "sku.tw.bundle.specialoffer";
	static constexpr const char* RetentionItem = "RetentionReward";

	// Puts the usual goods into the offer of a garrison that is old enough and has none.
	static void supplySpecialOffer();
	// It holds something, isn't bought, and has either not begun or not yet ended.
	static bool isSpecialOfferOpen();
	static bool hasSpecialOfferStarted();
	static DateTime specialOfferEnd();
	// The first look at the goods starts the offer's day; on a Sunday that ends at midnight.
	static const Rewards& getSpecialOfferRewards();
	static const Rewards& getRetentionRewards();

	// Whether the item is one of the two bundles, and has a hero among its goods.
	static bool bringsHero(const std::string& itemId);
	// Of several heroes only the last is given.
	static void give(const Rewards& rewards);
};
