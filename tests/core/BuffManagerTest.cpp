/*
 * Follows buffs from their creation to their end, both the kind that is used up and the kind that
 * runs out by the clock; getBuff() gives the definition, and getAvailableBuff() what the player
 * holds.
 */
#include "tests/GameTest.h"

TEST_F(GameTest, BuffsLastAsLongAsTheyShould) {
	BuffManager& buffs = Player::instance().m_buffManager;
	const Buff& lens = *buffs.getBuff("DiamondLens");
	buffs.createBuff(lens);
	buffs.getAvailableBuff("DiamondLens")->subtractVariable(2);
	buffs.getAvailableBuff("DiamondLens")->activated = true;
	buffs.createBuff(lens);
	EXPECT_EQ(buffs.getBuffList().size(), 1);
	EXPECT_EQ(buffs.getAvailableBuff("DiamondLens")->getVariable(), lens.amount) << "more of it begins anew";
	EXPECT_TRUE(buffs.getAvailableBuff("DiamondLens")->activated) << "its switch is the player's";

	const Buff& boost = *buffs.getBuff("EventBoost");
	ASSERT_EQ(boost.buffType, BuffType::Timed);
	buffs.createBuff(boost);
	buffs.checkTime();
	Clock::advance(TimeSpan::fromMinutes(boost.duration));
	// The last moment of the duration still counts. After TimeSpan(1) more the buff is gone,
	// without another checkTime().
	EXPECT_TRUE(buffs.getAvailableBuff("EventBoost"));
	Clock::advance(TimeSpan(1));
	EXPECT_FALSE(buffs.getAvailableBuff("EventBoost"));
	EXPECT_EQ(buffs.getBuffList().size(), 1);

	buffs.createBuff(boost);
	Clock::set(DateTime(2026, 3, 3)); // whoever turns the clock back doesn't keep it
	buffs.checkTime();
	EXPECT_FALSE(buffs.getAvailableBuff("EventBoost"));
	EXPECT_TRUE(buffs.getAvailableBuff("DiamondLens"));
}
