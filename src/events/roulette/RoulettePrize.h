#pragma once

#include "events/roulette/EventRouletteSettings.h"
#include "heroes/CatData.h"

#include <optional>

// The prize of a turn, from the moment at which the turn is paid until the player has it.
class RoulettePrize {
public:
	struct Claimed {
		const EventRouletteSettings::BundleReward* prize = nullptr;
		std::optional<Reward> duplicateReward; // given in place of a part or a look that the player had
		Ref<CatData> hero;                     // has yet to step out of a box
	};

	// Takes the event's name, with its year.
	static void SaveRewardForClaim(const std::string& eventName, EventRouletteSettings::Place place);
	static bool isWaiting();
	// One that was won at an event which is over, so that no roulette is left to hand it out.
	static bool isLeftOver();
	// Grants what waits and forgets it. A record that fits no prize is only forgotten.
	static std::optional<Claimed> claim();
};
