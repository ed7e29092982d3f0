#pragma once

#include "events/pass/SeasonPrize.h"

// What seasons that are over have still paid, each kind of thing once.
struct LeftPrizes {
	std::vector<std::string> seasons;
	std::vector<SeasonPrize> prizes;

	bool empty() const { return prizes.empty(); }
};
