#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/base/TimeSpan.h"

#include <array>

// So many steps of one good for another. Amounts are whole numbers throughout, and a fraction is lost to the market.
struct Exchange {
	static constexpr std::array goods{RewardEnum::Metal,     RewardEnum::Wood,     RewardEnum::Cloth,
	                                  RewardEnum::RareMetal, RewardEnum::RareWood, RewardEnum::RareCloth,
	                                  RewardEnum::Gold};

	static RewardEnum goodAfter(RewardEnum good);

	int offered() const;
	int received() const;
	float minutes() const;

	// The most steps that the player can pay for, and that the stores have room for.
	int stepsAffordable() const;
	int stepsWithRoom() const;
	int mostSteps() const;

	RewardEnum from = RewardEnum::Metal, to = RewardEnum::Wood; // never the same
	int steps = 0;
};

// The exchange that the market is working on. It is kept in the player's record and goes by the clock, so it goes on
// while the game is closed.
class RunningExchange {
public:
	// False as well for a saved exchange of something that the market doesn't trade.
	static bool exists();
	static TimeSpan timeLeft();
	static bool isDone() { return exists() && timeLeft() <= TimeSpan(); }

	// Takes what is offered, unless an exchange exists or this one isn't possible.
	static bool start(const Exchange& exchange);
	static void finishNow();
	// An ad ends an exchange at once, and the next ad that does so comes this much later.
	static constexpr double minutesBetweenAds = 60;
	// After the clock was set back: no exchange takes longer than it would if it began now, and no ad is further off.
	static void followClock();
	// Has the player told when the goods are there.
	static void scheduleNotification();
	// Gives what is received, once it is done.
	static bool claim();
};
