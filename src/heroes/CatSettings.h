#pragma once

#include "core/settings/AtLevel.h"
#include "engine/assets/Asset.h"

// How heroes grow.
class CatSettings : public Asset {
public:
	// Where a hero stands on its way up, and how rare it is on all of that way.
	CLASS_ENUM(Rank, Common, Common1, Rare, Rare1, Epic)
	CLASS_ENUM(Grade, Common, Rare, Mythic)

	static const CatSettings& instance();

	// What a hero of that level needs for the next one.
	int expForNextLevel(int level) const { return atLevel(expRequiredPerLevel, level); }

	int maxLevel = 10;
	// Heroes begin at level 1, so entry 0 is never used.
	std::vector<int> expRequiredPerLevel{30, 60, 90, 120, 150, 180, 210, 240, 270, 300, 330};

	FIELDS(CatSettings, maxLevel, expRequiredPerLevel)
};
