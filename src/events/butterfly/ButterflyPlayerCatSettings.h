#pragma once

#include "engine/assets/Assets.h"
#include "events/butterfly/ButterflyListCat.h"

// Parts of the avatar that are for sale together.
struct ButterflyPlayerCatItemGroup {
	int duration = 0; // days
	std::vector<ButterflyListCat> items;

	FIELDS(ButterflyPlayerCatItemGroup, duration, items)
};

// What the butterfly's shop sells: one group after the other from a first day on, round and round.
class ButterflyPlayerCatSettings : public Asset {
public:
	struct Run {
		std::vector<ButterflyListCat> items;
		DateTime end;
	};

	static const ButterflyPlayerCatSettings& instance() { return Assets::settings<ButterflyPlayerCatSettings>(); }

	// Without items, and long over, where no group lasts a day.
	Run GetCurrentItemGroup() const;

	int m_startDay = 12, m_startMonth = 12, m_startYear = 2018;
	std::vector<ButterflyPlayerCatItemGroup> m_itemGroups;

	FIELDS(ButterflyPlayerCatSettings, m_startDay, m_startMonth, m_startYear, m_itemGroups)
};
