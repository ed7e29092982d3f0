#pragma once

#include "battle/rules/BattleTerms.h"
#include "engine/base/Ref.h"

#include <string>

class CatType;

// How one hero fights, by its grade and by the first of its traits, which works from the rank Rare on.
struct HeroPower {
	// In the party's order. Some traits look at the others, or help them.
	static std::vector<HeroPower> ofParty(const std::vector<Ref<CatType>>& party, const BattleTerms& terms);

	// Spurs others on to free ultimates. A warlord does nothing else.
	bool whips() const { return trait == "warlord" || trait == "warhero"; }
	bool attacks() const { return trait != "warlord"; }
	// What gains and losses of its ultimate's energy are multiplied by.
	float energyFactor() const { return m_isCharged && !trait.empty() ? 1.5f : 1; }

	std::string trait; // empty while it has none that works
	float m_dps = 0;   // of one attack
	float m_ultDmg = 0;
	bool m_isCharged = false;
	int m_generateAmount = 0; // battle energy that each attack gives the player
};
