/*
 * Checks which differences from a local state count as being ahead, changing a fresh copy each
 * time.
 */
#include "core/save/ServerSaveData.h"

#include <gtest/gtest.h>

TEST(ServerSaveData, IsAheadInAnyCountButNotForTheExperienceOfALowerLevel) {
	const ServerSaveData local{
	    .totalSavePoints = 1, .garrisonLevel = 6, .garrisonExp = 3, .catsCount = 9, .uniqueCatsCount = 7};
	const auto isAhead = [&local](auto change) {
		ServerSaveData copy = local;
		change(copy);
		return copy.isAheadOf(local);
	};
	using Copy = ServerSaveData&;
	EXPECT_FALSE(isAhead([](Copy copy) { copy.garrisonGems = 500; }));
	EXPECT_TRUE(isAhead([](Copy copy) { copy.garrisonExp = 4; }));
	// Replaces the whole copy, so 10 cats against 9 suffice although the level is no longer 6.
	EXPECT_TRUE(isAhead([](Copy copy) { copy = {.catsCount = 10}; }));
	EXPECT_FALSE(isAhead([](Copy copy) { copy.garrisonLevel = 5, copy.garrisonExp = 95; }));
}
