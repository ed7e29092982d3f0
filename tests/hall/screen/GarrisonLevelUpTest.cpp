/*
 * Checks what a garrison level pays, first by fixed cases of calcRewards, then by comparing levels
 * as the window's prefab details them.
 */
#include "hall/screen/GarrisonLevelUp.h"

#include "engine/assets/Template.h"
#include "tests/GameTest.h"

TEST(GarrisonLevelUp, RoundLevelsPayMore) {
	const struct {
		int level;
		float gold;
		std::size_t kinds;
	} cases[] = {{7, 3500, 2}, {15, 3500, 5}, {20, 10000, 6}, {75, 3500, 5}, {81, 3500, 2}, {85, 3500, 6}};
	for (const auto& [level, gold, kinds] : cases) {
		const std::vector<Reward> rewards = GarrisonLevelUp::calcRewards(level);
		// Gold has to be the first reward in the list, as the amount is read from the front.
		EXPECT_EQ(rewards.front().amount, gold) << level;
		EXPECT_EQ(rewards.size(), kinds) << level;
	}
}

TEST_F(GameTest, ALateLevelIsWorthMoreThanAnEarlyOne) {
	const auto window = Assets::find<Template>("GarrisonLevelUp")->object()->find<GarrisonLevelUp>();
	const auto gold = [&](int level) { return window->getDetailsForLevel(level).rewards.front().amount; };
	const int levels[] = {2, 6, 7, 37, 41, 94, 200}, round[] = {10, 30, 60, 90, 300};
	for (std::size_t i = 1; i < std::size(levels); ++i) EXPECT_GE(gold(levels[i]), gold(levels[i - 1])) << levels[i];
	EXPECT_GT(gold(94), gold(37));
	// Round levels are compared with the next one: level 10 must pay more than double what level
	// 11 does.
	for (const int level : round) EXPECT_GT(gold(level), 2 * gold(level + 1)) << level;
}
