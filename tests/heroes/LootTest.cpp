/*
 * Draws loot many times on set days and counts it, then feeds hand movements to Shaking and counts
 * the shakes.
 */
#include "engine/base/Clock.h"
#include "heroes/life/CatClickManager.h"
#include "heroes/life/Shaking.h"
#include "tests/heroes/HeroesTest.h"

using LootTest = HeroesTest;

TEST_F(LootTest, SeasonsAndGemThievesChangeWhatFalls) {
	struct Case {
		DateTime day;
		const char* hero;
		RewardEnum special;
		int percent;
	};
	const DateTime plainDay(2027, 1, 20), easter(2027, 4, 5), winter(2026, 12, 20);
	const Case cases[] = {{plainDay, "knight_epic", RewardEnum::Gem, 0},
	                      {plainDay, "tiffany_common1", RewardEnum::Gem, 0},
	                      {plainDay, "tiffany_rare", RewardEnum::Gem, 50},
	                      {easter, "tiffany_rare", RewardEnum::EasterEgg, 5},
	                      {winter, "knight_common", RewardEnum::Snowball, 15}};
	for (const Case& given : cases) {
		Clock::set(given.day);
		std::map<RewardEnum, int> drawn;
		for (int bag = 0; bag < 2000; ++bag) ++drawn[CatClickManager::drawLoot(*type(given.hero))];
		// 2000 bags divided by 20 give percent; 3 points of play are allowed, but loot with a
		// share of 0 must not fall even once.
		EXPECT_NEAR(drawn[given.special] / 20.0, given.percent, given.percent ? 3 : 0) << given.hero;
		// Gold makes up the rest, so at Easter tiffany brings no gems.
		EXPECT_EQ(drawn[given.special] + drawn[RewardEnum::Gold], 2000) << given.hero;
	}
}

// Each letter is a tenth of a second in which the hand goes right, goes left or rests.
TEST(Shaking, ThreeTurnsMakeAShakeUnlessTheHandRestsForLong) {
	const std::string longRest(31, '.');
	// A first move to the right counts as a turn, one to the left doesn't: rlr has three, lrl two.
	// Six turns make two shakes, and a rest of 3.1 seconds loses the turns before it.
	const std::pair<std::string, int> cases[] = {{"rrrrrrrr", 0},     {"rlr", 1},     {"lrl", 0},
	                                             {"rrllrrllrrll", 2}, {"rl....r", 1}, {"rl" + longRest + "r", 0}};
	for (const auto& [moves, shakes] : cases) {
		Shaking shaking({});
		int counted = 0;
		for (const char move : moves)
			counted += shaking.follow({}, move == 'r' ? 1.0f : move == 'l' ? -1.0f : 0.0f, 0.1f);
		EXPECT_EQ(counted, shakes) << moves;
	}
}
