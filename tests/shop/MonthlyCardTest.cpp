/*
 * Checks that monthly cards pay by the calendar day, whatever the number of claims and wherever
 * the clock stood when they were bought.
 */
#include "core/ZevUtil.h"
#include "core/rewards/TheRedeemer.h"
#include "shop/cards/GemMonthlyCardManager.h"
#include "shop/cards/TokenMonthlyCardManager.h"
#include "tests/GameTest.h"

TEST_F(GameTest, BothCardsPayThirtyDaysHoweverOftenThePlayerComes) {
	Clock::set(DateTime(2026, 3, 4, 23, 50));
	TheRedeemer::Redeem(GemMonthlyCardManager::SKU);
	TheRedeemer::Redeem(TokenMonthlyCardManager::SKU);
	const int gems = garrison().amount(RewardEnum::Gem);
	const auto collect = [&] {
		// More presses than a card has days, so everything due is collected and the surplus has to
		// give nothing.
		for (int presses = 0; presses < 40; ++presses) {
			GemMonthlyCardManager::Claim();
			TokenMonthlyCardManager::Claim();
		}
		return joined(garrison().amount(RewardEnum::Gem) - gems, " ", ZevUtil::GetBoughtRepTokens(Guild::Whiskers), " ",
		              ZevUtil::GetBoughtRepTokens(Guild::Mighty), " ", ZevUtil::GetBoughtRepTokens(Guild::Zen));
	};
	// The first day gives 20 gems and the next 29 give 2 each: 8 March is the fifth day, 20 + 4 *
	// 2 = 28. Tokens come 4 a day, to the guilds in turn, so five days make 8 8 4.
	const std::pair<DateTime, const char*> visits[]{
	    {DateTime(2026, 3, 4, 23, 59), "20 4 0 0"}, {DateTime(2026, 3, 5), "22 4 4 0"},
	    {DateTime(2026, 3, 5, 1), "22 4 4 0"},      {DateTime(2026, 3, 8, 9), "28 8 8 4"},
	    {DateTime(2026, 4, 1, 9), "76 40 40 36"},   {DateTime(2026, 4, 2, 9), "78 40 40 40"},
	    {DateTime(2026, 9, 1, 9), "78 40 40 40"}};
	for (const auto& [time, collected] : visits) {
		Clock::set(time);
		EXPECT_EQ(collect(), collected) << time.text();
	}
}

TEST_F(GameTest, ACardBoughtWhileTheClockWasYearsAheadPaysFromTheNextRightDay) {
	Clock::set(DateTime(2036, 3, 4, 12));
	TheRedeemer::Redeem(GemMonthlyCardManager::SKU);
	Clock::set(DateTime(2026, 3, 4, 12));
	EXPECT_EQ(GemMonthlyCardManager::card().daysCollectable(), 0);
	Clock::set(DateTime(2026, 3, 5, 12));
	EXPECT_EQ(GemMonthlyCardManager::card().daysCollectable(), 1);
}
