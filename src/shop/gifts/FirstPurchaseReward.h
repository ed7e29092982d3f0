#pragma once

#include "core/rewards/Reward.h"

#include <vector>

// The thanks for the first pack of gems that a player buys: a mythic hero, embers for that hero, gold, gems and full
// stores.
class FirstPurchaseReward {
public:
	static constexpr const char* qualifyingItem = "sku.tw.gems.small";

	// It is earned, and not yet claimed.
	static bool isWaiting();
	// What it brings beside the hero and the stores.
	static std::vector<Reward> amounts();
	static void claim();
};
