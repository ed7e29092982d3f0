#include "shop/vip/VIP_Settings.h"
#include "tests/GameTest.h"

TEST_F(GameTest, TokensBringVIPLevels) {
	VIP& vip = Player::instance().vipManager;
	const std::vector<VIP_Level>& levels = VIP_Settings::instance().levels;
	EXPECT_FALSE(vip.hasVIPLevel());
	vip.setTokens(levels[0].tokensNeeded + levels[1].tokensNeeded + 5);
	EXPECT_EQ(vip.level(), 2);
	EXPECT_EQ(vip.tokens(), 5);
	vip.setTokens(1'000'000);
	EXPECT_EQ(vip.level(), VIP_Settings::instance().maxLevel());
	EXPECT_GT(vip.tokens(), 0);
}

TEST_F(GameTest, VIPDaysRunOutToTheMinute) {
	VIP& vip = Player::instance().vipManager;
	vip.setDaysRemaining(2);
	Clock::advance(TimeSpan::fromDays(1.5));
	vip.setDaysRemaining(vip.daysRemaining() + 1);
	EXPECT_EQ(vip.vipStatusTimeLeft(), TimeSpan::fromDays(1.5));
	Clock::advance(TimeSpan::fromDays(1.5) - TimeSpan(1));
	EXPECT_TRUE(vip.isVIPStatusActive());
	EXPECT_EQ(vip.daysRemaining(), 3);
	Clock::advance(TimeSpan(1));
	EXPECT_TRUE(vip.isVIPStatusActive()) << "the last one to ask";
	EXPECT_FALSE(vip.isVIPStatusActive());
	EXPECT_EQ(vip.daysRemaining(), 0);

	vip.setDaysRemaining(1);
	EXPECT_EQ(vip.vipStatusTimeLeft(), TimeSpan::fromDays(1)) << "bought again, they begin anew";
}
