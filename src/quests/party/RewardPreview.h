#pragma once

#include "core/rewards/Reward.h"

#include <vector>

class Trait;

// Announces something that a buff or a trait may add to a quest's rewards. Whether it does is rolled at the start.
struct RewardPreview {
	// The previews of the buffs that are switched on, then of the traits, for a quest with these rewards.
	static std::vector<RewardPreview> of(const std::vector<Ref<Trait>>& traits, const std::vector<Reward>& rewards);

	std::string reward;  // the name of its icon
	std::string text;    // a chance, as in "5%", or an amount
	bool isSure = false; // the text is an amount
	Ref<Trait> trait;    // what brings it: a trait,
	std::string buffID;  // or a buff, whose icon is named buffID + "_Icon"
};
