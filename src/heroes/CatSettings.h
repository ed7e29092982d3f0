#pragma once

#include "engine/assets/Asset.h"

class CatOutfit;

// How heroes grow.
class CatSettings : public Asset {
public:
	// Where a hero stands on its way up, and how rare it is on all of that way.
	CLASS_ENUM(Rank, Common, Common1, Rare, Rare1, Epic)
	CLASS_ENUM(Grade, Common, Rare, Mythic)

	static const CatSettings& instance();

	int maxLevel = 10;
	// The experience that a hero of each level needs for the next one; heroes begin at level 1.
	std::vector<int> expRequiredPerLevel{30, 60, 90, 120, 150, 180, 210, 240, 270, 300, 330};
	// Shown where a hero is expected and there is none.
	Ref<CatOutfit> m_defaultCat;

	FIELDS(CatSettings, maxLevel, expRequiredPerLevel, m_defaultCat)
};
