#pragma once

#include "core/rewards/Reward.h"

#include <vector>

// A gift for having played so many minutes altogether.
struct FreeTimedOffer {
	float minutesToComplete = 0;
	std::vector<Reward> rewards;

	FIELDS(FreeTimedOffer, minutesToComplete, rewards)
};
