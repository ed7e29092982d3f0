#pragma once

#include "engine/base/DateTime.h"

#include <optional>
#include <string>

class Player;

// Whose a saved game is and how far it has come, for comparing it with another.
struct ServerSaveData {
	static ServerSaveData of(const Player& player);
	// None unless the document is a whole game.
	static std::optional<ServerSaveData> read(const std::string& document);

	// Or another one's: each began at its own moment.
	bool isSameGarrison(const ServerSaveData& other) const { return startTime == other.startTime; }
	// In any of its counts, though experience is weighed only together with the level, since each level begins without
	// any. Gems and the time of saving don't decide.
	bool isAheadOf(const ServerSaveData& other) const;
	// An earlier state of the other game, or the very same.
	bool isEarlierStateOf(const ServerSaveData& other) const { return isSameGarrison(other) && !isAheadOf(other); }
	// And nothing that the player is shown tells them apart but the time.
	bool isRepeatedBy(const ServerSaveData& other) const;
	// Six lines for the player, red where the other game has more.
	std::string describedBeside(const ServerSaveData& other) const;

	float totalSavePoints = 0;
	int garrisonLevel = 0, garrisonExp = 0, garrisonGems = 0;
	int catsCount = 0, uniqueCatsCount = 0;
	DateTime saveTimeStamp;
	DateTime startTime; // in UTC
	std::string name;   // the avatar's
};
