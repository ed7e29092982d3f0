/*
 * Checks which shop entries are marked as affordable, and when the free gem and the daily offer
 * return after the clock has jumped back by years.
 */
#include "goals/daily/DailyOffer.h"
#include "tests/GameTest.h"

using NotificationManagerTest = GameTest;

TEST_F(NotificationManagerTest, MarksWhatThePlayerCanBuy) {
	NotificationManager& news = Player::instance().notifManager;
	garrison().setGold(1'000'000);
	// The marks are a snapshot: gold alone changes nothing until getBoxes() runs again.
	EXPECT_FALSE(news.checkShopWithID("contract.novice"));
	news.getBoxes();
	EXPECT_TRUE(news.checkShopWithID("contract.novice"));
	garrison().setGold(0);
	news.getBoxes();
	EXPECT_FALSE(news.checkShopWithID("contract.novice"));

	garrison().setGold(1'000'000);
	garrison().setAmount(RewardEnum::Metal, 100'000);
	garrison().setAmount(RewardEnum::Wood, 100'000);
	garrison().setAmount(RewardEnum::Cloth, 100'000);
	garrison().overwriteLevel(4);
	news.getUpgrades();
	EXPECT_TRUE(news.checkShopWithID("upgrade.metal.level2"));
	EXPECT_FALSE(news.checkShopWithID("upgrade.metal.level3")) << "one level after the other";
	EXPECT_FALSE(news.checkShopWithID("upgrade.cloth.level2")) << "nobody weaves yet";
}

TEST_F(NotificationManagerTest, WhatIsFreeComesBackWithinADayAfterAClockWasYearsAhead) {
	NotificationManager& news = Player::instance().notifManager;
	Clock::set(DateTime(2040, 1, 1, 12));
	EXPECT_TRUE(news.PromptsDailyGem());
	// Taken at its word, this time would keep the gem away for almost fourteen years once the
	// clock is right.
	Player::instance().m_freeGemReadyTime = DateTime(2040, 1, 2);
	DailyOffer::openWindow();

	Clock::set(DateTime(2026, 3, 4, 12));
	EXPECT_FALSE(news.PromptsDailyGem());
	EXPECT_TRUE(DailyOffer::isTaken(0));
	// One second past eight in the evening the offer is back, while the gem waits for midnight.
	Clock::set(DateTime(2026, 3, 4, 20, 0, 1));
	EXPECT_FALSE(news.IsFreeGemAvailable());
	EXPECT_FALSE(DailyOffer::isTaken(0));
	Clock::set(DateTime(2026, 3, 5, 0, 0, 1));
	EXPECT_TRUE(news.PromptsDailyGem());
}
