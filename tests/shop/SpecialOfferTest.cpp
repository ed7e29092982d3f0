/*
 * Checks that an offer asked for under a clock ten years ahead is still open after the correction
 * and closed a day later.
 */
#include "shop/offers/SmartFlowUtils.h"
#include "tests/GameTest.h"

TEST_F(GameTest, TheSpecialOfferLastsADayWhateverTheClockWas) {
	Player::instance().m_smartFlowRewards = {{300, RewardEnum::Gem, {}, ""}};
	Clock::set(DateTime(2036, 3, 4, 12));
	SmartFlowUtils::getSpecialOfferRewards();
	Clock::set(DateTime(2026, 3, 4, 12));
	EXPECT_TRUE(SmartFlowUtils::isSpecialOfferOpen());
	Clock::advance(TimeSpan::fromDays(1));
	EXPECT_FALSE(SmartFlowUtils::isSpecialOfferOpen());
}
