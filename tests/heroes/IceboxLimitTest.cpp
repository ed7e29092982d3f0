/*
 * Checks the roster's size limit: where it starts, how it grows by gifts and pages, and when it
 * stops the next hero.
 */
#include "heroes/IceboxLimit.h"

#include "tests/heroes/HeroesTest.h"

TEST_F(HeroesTest, TheFirstLimitIsAFullPageWithRoomForOneMore) {
	// Up to 32 heroes the limit is 32, beyond that the next multiple of 8 above their number, so
	// 40 gives 48, with 504 as the end.
	for (const auto& [owned, limit] : {std::pair{0, 32}, {32, 32}, {33, 40}, {40, 48}, {503, 504}, {600, 504}}) {
		Player::Load("{}");
		for (int hero = 0; hero < owned; ++hero) roster().GenerateNewCat(type("knight_common"));
		IceboxLimit().SetStartLimit();
		EXPECT_EQ(IceboxLimit().MaxLimit(), limit) << owned;
	}
}

TEST_F(HeroesTest, PagesGetDearerAndGiftsDont) {
	GarrsionData& garrison = Player::instance().garrison;
	IceboxLimit limit;
	limit.SetStartLimit();
	EXPECT_EQ(limit.getUpgradeIndex(), 0);
	limit.increaseIceboxLimitByOne();
	EXPECT_EQ(limit.getUpgradeIndex(), 0);
	limit.increaseIceboxLimitByPage();
	// 32 at the start, 1 from the gift and 8 from the page; only the page raises the index.
	EXPECT_EQ(limit.MaxLimit(), 41);
	EXPECT_EQ(limit.getUpgradeIndex(), 1);
	const int second = limit.getUpgradePrice();
	for (int page = 0; page < 100; ++page) limit.increaseIceboxLimitByPage();
	EXPECT_EQ(limit.MaxLimit(), GarrsionData::_maxFortressLimit);
	EXPECT_GT(limit.getUpgradePrice(), second);

	garrison.setFortress_Limit(32);
	for (int hero = 0; hero < 32; ++hero) {
		EXPECT_FALSE(limit.IsNextCatOverLimit(0));
		roster().GenerateNewCat(type("knight_common"));
	}
	EXPECT_TRUE(limit.IsNextCatOverLimit(0));
	// The argument is the number who leave: 32 less 1 leaves a place.
	EXPECT_FALSE(limit.IsNextCatOverLimit(1)) << "one leaves as another comes";
	Player::instance().vipManager.setLevel(1);
	EXPECT_FALSE(limit.IsNextCatOverLimit(0));
}
