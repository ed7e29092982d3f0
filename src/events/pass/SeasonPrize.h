#pragma once

#include "core/rewards/Reward.h"
#include "frame/bars/ProgressMark.h"

class FlyingReward;
class MissionBase;

// What a step of the pass or a tier of badges gives: amounts of things, a part of the avatar, or a hero.
struct SeasonPrize {
	// The seasons come back, so a player may have the part already.
	static constexpr int gemsForOwnedPart = 20;

	static SeasonPrize of(const MissionBase& mission);
	bool isNothing() const { return rewards.empty() && partUnlockId.empty() && hero.empty(); }

	// What it would bring now: gems where the player has the part.
	SeasonPrize asItComes() const;
	// Answers what was really given. Doesn't save.
	SeasonPrize give() const;
	// Shows what was given: an amount flies up, a part is tried on.
	void present(FlyingReward& flight) const;

	// How it is promised.
	Ref<Sprite> icon() const;
	std::string amountText() const;
	// Its amount is a number of things, not of days.
	bool isCounted() const { return !rewards.empty() && rewards.front().Type != RewardEnum::VIP_Days; }
	void preview() const;
	ProgressMarkInfo markAt(float progress) const;

	std::vector<Reward> rewards;
	std::string partUnlockId;
	std::string hero;          // its type id
	bool losesNothing = false; // to full stores
};
