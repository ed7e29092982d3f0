#pragma once

#include "core/rewards/Reward.h"
#include "engine/base/TimeSpan.h"

#include <vector>

// The ladder of gifts for time played. A gift goes by its place in the garrison's settings; those that are ready may be
// collected in any order.
class FreeTimedOffers {
public:
	static int count();
	static bool isCollected(int index);
	// The count, when all are collected.
	static int firstOpen();
	// So many gifts in a row from the first open one; near the top of the ladder, the last so many.
	static std::vector<int> window(int size);

	static const std::vector<Reward>& rewards(int index);
	// Time still to be played; nothing or less for a gift that is ready.
	static TimeSpan timeLeft(int index);
	static bool isReady(int index) { return !isCollected(index) && timeLeft(index) <= TimeSpan(); }
	// False when it isn't ready.
	static bool collect(int index);
};
