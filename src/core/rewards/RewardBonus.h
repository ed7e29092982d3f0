#pragma once

#include "core/rewards/RewardEnum.h"

#include <span>
#include <string>
#include <string_view>
#include <vector>

// What a trait or a buff may add to any quest: now and then, one of these kinds.
struct RewardBonus {
	std::string_view source; // the id of the trait or buff; one that stands in its table twice may add twice
	int percent;
	std::vector<RewardEnum> kinds;
	std::string_view picture = {}; // of all the kinds, where the first one can't stand for them

	std::string icon() const { return picture.empty() ? enumText(kinds.front()) : std::string(picture); }

	static std::span<const RewardBonus> ofTraits();
	static std::span<const RewardBonus> ofBuffs();
};
