#pragma once

#include "core/rewards/Reward.h"
#include "shop/cards/MonthlyCard.h"

// The card that brings guild tokens every day for a month, from one guild after the other.
class TokenMonthlyCardManager {
public:
	static constexpr const char* SKU = "sku.tw.tokens.monthlycard";
	static inline bool openMenuAuto = false; // it was just bought: its menu opens by itself

	static MonthlyCard card();
	static int GetDaysCollectable() { return card().daysCollectable(); }
	// Days count from 0.
	static Reward rewardOfDay(int day);
	// Pays one day, if one is due. The tokens go to the bought ones, which have no limit.
	static void Claim();
};
