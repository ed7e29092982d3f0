#pragma once

#include "core/rewards/Reward.h"

#include <algorithm>

// Adds a reward to the one of its kind in the list, or else to the list's end.
inline void addToKind(std::vector<Reward>& rewards, const Reward& more) {
	const auto same = std::ranges::find(rewards, more.Type, &Reward::Type);
	if (same == rewards.end()) return rewards.push_back(more);
	same->amount += more.amount;
	same->boostAmount += more.boostAmount;
	same->traitAmount += more.traitAmount;
	same->subAmount += more.subAmount;
}
