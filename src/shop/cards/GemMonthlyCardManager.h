#pragma once

#include "core/rewards/Reward.h"
#include "shop/cards/MonthlyCard.h"

// The card that brings gems every day for a month, and more of them on the first.
class GemMonthlyCardManager {
public:
	static constexpr const char* SKU = "sku.tw.gems.monthlycard.small";
	static inline bool openMenuAuto = false; // it was just bought: its menu opens by itself

	static MonthlyCard card();
	static int GetDaysCollectable() { return card().daysCollectable(); }
	// Days count from 0.
	static Reward rewardOfDay(int day);
	// Pays one day, if one is due.
	static void Claim();
};
