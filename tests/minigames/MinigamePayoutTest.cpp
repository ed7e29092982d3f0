/*
 * Checks what a won minigame pays when the stock of potions or gems runs low, and which tier a
 * result reaches. winAt sets the game's clock and then pays one gem, so a test is a row of wins at
 * chosen times, followed by a look at the garrison and the remaining stock.
 */
#include "minigames/MinigamePayout.h"
#include "minigames/MinigameSettings.h"
#include "tests/GameTest.h"

namespace {
class MinigamePayoutTest : public GameTest {
protected:
	MiniGameManager& stock() { return Player::instance().minigameManager; }
	MinigamePayout winAt(DateTime time) {
		Clock::set(time);
		return MinigamePayout::pay({1, RewardEnum::Gem});
	}
};
} // namespace

TEST_F(MinigamePayoutTest, PotionsComeBackAnHourAfterTheFirstWasPaid) {
	for (int minute = 0; minute < 50; minute += 10) EXPECT_TRUE(winAt(DateTime(2026, 3, 5, 10, minute)).hasPotion);
	EXPECT_EQ(garrison().energyPotion(), 5);
	EXPECT_FALSE(winAt(DateTime(2026, 3, 5, 11)).hasPotion);
	EXPECT_EQ(stock().availableEnergy, 0);
	// The hour runs from the potion paid at 10:00, not from the last one at 10:40. The stock is
	// back at 5 by now, and this win takes one.
	EXPECT_TRUE(winAt(DateTime(2026, 3, 5, 11, 1)).hasPotion);
	EXPECT_EQ(stock().availableEnergy, 4);
}

TEST_F(MinigamePayoutTest, APotionWaitsWhileTheBagIsFull) {
	const int most = garrison().capacity(RewardEnum::EnergyPotion);
	garrison().setEnergyPotion(most);
	EXPECT_FALSE(winAt(DateTime(2026, 3, 5, 10)).hasPotion);
	// A potion that finds no room isn't taken from the stock either.
	EXPECT_EQ(stock().availableEnergy, 5);
	garrison().setEnergyPotion(most - 1);
	EXPECT_TRUE(winAt(DateTime(2026, 3, 5, 10)).hasPotion);
	EXPECT_EQ(garrison().energyPotion(), most);
}

TEST_F(MinigamePayoutTest, TheFifthGemOfADayIsGold) {
	const int gems = garrison().Gems(), gold = garrison().Gold();
	for (int game = 0; game < 5; ++game) winAt(DateTime(2026, 3, 5, 23, 59));
	EXPECT_EQ(garrison().Gems(), gems + 4);
	EXPECT_EQ(garrison().Gold(), gold + 500);
	EXPECT_EQ(stock().availableGems, 0);
	EXPECT_EQ(winAt(DateTime(2026, 3, 6, 0, 0, 2)).prize.Type, RewardEnum::Gem);
}

TEST_F(MinigamePayoutTest, AClockThatWasWrongKeepsNoStockEmptyForLong) {
	for (int game = 0; game < 5; ++game) winAt(DateTime(2040, 1, 1, 12));
	// The wait starts anew from the corrected time instead of lasting until 2040, so an hour and a
	// minute later potions are back.
	EXPECT_FALSE(winAt(DateTime(2026, 3, 5, 22)).hasPotion);
	EXPECT_TRUE(winAt(DateTime(2026, 3, 5, 23, 1)).hasPotion);
	EXPECT_EQ(stock().availableGems, 0);
	EXPECT_EQ(winAt(DateTime(2026, 3, 6, 0, 0, 2)).prize.Type, RewardEnum::Gem);
}

TEST(MinigameSettings, ALimitThatIsJustReachedCounts) {
	MinigameSettings settings;
	settings.m_matchThreeScoreTier = {100, 1000, 2500, 4000};
	for (const auto& [score, tier] : {std::pair(0, 0), {2499, 1}, {2500, 2}, {9000, 3}})
		EXPECT_EQ(settings.matchThreeTier(score), tier) << score;

	settings.m_memoryMoveTier = {30, 24, 18};
	settings.m_memoryTimeTier = {60, 45, 30};
	// Moves and time are turned into points and added up: 24 moves in 45 still reach tier 3, while
	// 46 drops to 2.
	for (const auto& [moves, time, tier] :
	     {std::tuple(16, 28, 3), {24, 45, 3}, {24, 46, 2}, {25, 50, 2}, {30, 61, 1}, {31, 61, 0}})
		EXPECT_EQ(settings.memoryTier(settings.memoryMovePoints(moves) + settings.memoryTimePoints(time)), tier)
		    << moves;
}
