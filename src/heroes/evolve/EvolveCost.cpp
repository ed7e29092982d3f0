/*
 * Turns a grade into factors and multiplies the garrison's price tables by them.
 */
#include "heroes/evolve/EvolveCost.h"

#include "core/settings/GarrisonSettings.h"

EvolveCost EvolveCost::of(CatSettings::Grade grade) {
	switch (grade) {
	case CatSettings::Grade::Common:
		return {1, 1};
	case CatSettings::Grade::Rare:
		return {1, 5};
	default:
		// Gold is charged by both factors, souls by the multiplier alone: 2 * 10 = 20 times the
		// gold here, but twice the souls.
		return {2, 10};
	}
}

// The tables begin with the second rank.
int EvolveCost::GetRealGoldCost(CatSettings::Rank rank) const {
	// The rank is the one to be reached. Value 1 reads entry 0; value 0 has no price, and at()
	// throws.
	return goldCost * GarrisonSettings::instance().m_goldUpgradeCosts.at(static_cast<std::size_t>(rank) - 1) *
	       multiplier;
}

int EvolveCost::GetRealSoulCost(CatSettings::Rank rank) const {
	return GarrisonSettings::instance().m_soulUpgradeCosts.at(static_cast<std::size_t>(rank) - 1) * multiplier;
}
