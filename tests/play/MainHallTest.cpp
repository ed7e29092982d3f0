#include "core/Player.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

PLAY(TheStationsWorkWhileThePlayerIsAtHome) {
	play.open("Game");
	std::map<RewardEnum, int> ticks;
	Player::instance().matManager.onTimeTick.add([&](TimeSpan, RewardEnum material) { ++ticks[material]; });
	bool isReady = false;
	Player::instance().matManager.onTimeComplete.add([&](RewardEnum) { isReady = true; });
	play.wait(3.5);
	EXPECT_EQ(ticks,
	          (std::map<RewardEnum, int>{{RewardEnum::Metal, 3}, {RewardEnum::Wood, 3}, {RewardEnum::Cloth, 3}}));
	EXPECT_FALSE(isReady);
	play.wait(120);
	EXPECT_TRUE(isReady);
}
