#pragma once

#include "heroes/CatSettings.h"

// What heroes of a grade pay more than common ones to reach a rank.
struct EvolveCost {
	int multiplier = 1; // of all
	int goldCost = 1;   // of gold alone

	static EvolveCost of(CatSettings::Grade grade);

	int GetRealGoldCost(CatSettings::Rank rank) const;
	int GetRealSoulCost(CatSettings::Rank rank) const;
};
