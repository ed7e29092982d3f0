/*
 * Checks that two generators repeat their draws with a seed and keep to the range asked for, and
 * that shuffling favours no place.
 */
#include "engine/base/Random.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <climits>
#include <set>
#include <vector>

TEST(Random, RepeatsWithItsSeedOnEveryMachine) {
	Random random(2024);
	// Fixed numbers show a changed algorithm, which comparing two generators of the same seed
	// would not.
	const int expected[] = {622, 97, 298, 116, 830, 552};
	for (const int draw : expected) EXPECT_EQ(random.range(0, 1000), draw);

	SubtractiveRandom subtractive(32);
	const int expectedSubtractive[] = {204, 697, 531, 389, 260, 373};
	for (const int draw : expectedSubtractive) EXPECT_EQ(subtractive.range(0, 1000), draw);
}

TEST(Random, KeepsToItsRange) {
	Random random(1);
	SubtractiveRandom subtractive(INT_MIN);
	std::set<int> seen, seenSubtractive;
	for (int i = 0; i < 1000; ++i) {
		seen.insert(random.range(-2, 3));
		seenSubtractive.insert(subtractive.range(-2, 3));
		const float part = random.range(-1.5f, 0.1f);
		EXPECT_TRUE(part >= -1.5f && part <= 0.1f);
	}
	// The upper bound of whole numbers is left out: 3 never comes.
	EXPECT_EQ(seen, (std::set{-2, -1, 0, 1, 2}));
	EXPECT_EQ(seenSubtractive, seen);

	// An empty or reversed range gives its first bound.
	EXPECT_EQ(random.range(4, 4), 4);
	EXPECT_EQ(random.range(4, -9), 4);
	EXPECT_EQ(subtractive.range(4, 1), 4);
	EXPECT_EQ(random.range(0.25f, 0.25f), 0.25f);
	// The width of this range doesn't fit in an int.
	EXPECT_LT(random.range(INT_MIN, INT_MAX), INT_MAX);
	EXPECT_THROW(random.pick(std::vector<int>()), std::out_of_range);
}

TEST(Random, ShufflesEvenly) {
	Random random(7);
	int firstPlace[4] = {};
	for (int i = 0; i < 4000; ++i) {
		std::vector<int> cards{0, 1, 2, 3};
		random.shuffle(cards);
		++firstPlace[cards.front()];
		std::ranges::sort(cards);
		ASSERT_EQ(cards, (std::vector{0, 1, 2, 3}));
	}
	// Each card should come first 1000 times. The standard deviation is about 27, so 150 leaves
	// ample room for chance.
	for (const int count : firstPlace) EXPECT_NEAR(count, 1000, 150);
}
