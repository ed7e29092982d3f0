#pragma once

#include "engine/base/DateTime.h"

#include <string>

class Player;

// How far a saved game has come, for comparing it with another.
struct ServerSaveData {
	static ServerSaveData of(Player& player);

	// In any of its counts, though experience is weighed only together with the level, since each level begins without
	// any. Gems and the time of saving don't decide.
	bool isAheadOf(const ServerSaveData& other) const;
	// Six lines for the player, red where the other game has more.
	std::string describedBeside(const ServerSaveData& other) const;

	float totalSavePoints = 0;
	int garrisonLevel = 0, garrisonExp = 0, garrisonGems = 0;
	int catsCount = 0, uniqueCatsCount = 0;
	DateTime saveTimeStamp;
};
