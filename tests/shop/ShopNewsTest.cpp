/*
 * Checks when a shop tab or the box shards count as news: until the player has looked, and again
 * once something that was out of reach or had shrunk comes back.
 */
#include "shop/ShopNews.h"

#include "tests/GameTest.h"

using ShopNewsTest = GameTest;

TEST_F(ShopNewsTest, WhatThePlayerHasSeenIsNoNewsUntilItComesBack) {
	EXPECT_FALSE(ShopNews::isOn(TabType::Cats)) << "nothing can be had without gold";
	garrison().setGold(1'000'000);
	EXPECT_TRUE(ShopNews::isOn(TabType::Cats));
	ShopNews::lookAt(TabType::Cats);
	EXPECT_FALSE(ShopNews::isOn(TabType::Cats));
	EXPECT_TRUE(ShopNews::isOn(TabType::Upgrade)) << "the player looked at another tab";
	// Running out of gold makes the shop forget that the tab was seen.
	garrison().setGold(0);
	EXPECT_FALSE(ShopNews::isOn(TabType::Cats));
	garrison().setGold(1'000'000);
	EXPECT_TRUE(ShopNews::isOn(TabType::Cats));
}

TEST_F(ShopNewsTest, ShardsAreNewsWhenThereAreMore) {
	garrison().setAmount(RewardEnum::OutfitBoxShard, 3);
	EXPECT_TRUE(ShopNews::hasMoreShards());
	ShopNews::lookAtShards();
	EXPECT_FALSE(ShopNews::hasMoreShards());
	garrison().setAmount(RewardEnum::OutfitBoxShard, 1);
	EXPECT_FALSE(ShopNews::hasMoreShards());
	// Two is fewer than the three seen before, but more than the one left since.
	garrison().setAmount(RewardEnum::OutfitBoxShard, 2);
	EXPECT_TRUE(ShopNews::hasMoreShards());
}
