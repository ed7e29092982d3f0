#pragma once

#include "core/save/History.h"

#include <optional>

class Player;

// Whose a saved game is and how far it has come, for comparing it with another.
struct ServerSaveData {
	static ServerSaveData of(const Player& player);
	// None unless the document is a whole game.
	static std::optional<ServerSaveData> read(const std::string& document);

	// Or another one's: each began at its own moment.
	bool isSameGarrison(const ServerSaveData& other) const { return startTime == other.startTime; }
	// Nobody lives there yet, nor has support given it anything: the title saves a garrison before it is begun.
	bool isUnplayed() const { return catsCount == 0 && garrisonLevel == 1 && history.isOfOlderVersion(); }
	// Nothing was done or got in it that the other one lacks. Its history tells; that of an older version has none, and
	// may only not be ahead.
	bool isEarlierStateOf(const ServerSaveData& other) const;
	// Experience is weighed only together with the level, since each level begins without any.
	std::pair<int, int> progress() const { return {garrisonLevel, garrisonExp}; }
	// In any of its counts. Gems and the time of saving don't decide, but days that were paid for do.
	bool isAheadOf(const ServerSaveData& other) const;
	// Nothing that the player is shown tells them apart but the time.
	bool looksLike(const ServerSaveData& other) const;
	// There is nothing in it to go back for.
	bool isRepeatedBy(const ServerSaveData& other) const {
		return isUnplayed() || (isEarlierStateOf(other) && looksLike(other));
	}

	float totalSavePoints = 0;
	int garrisonLevel = 0, garrisonExp = 0, garrisonGems = 0;
	int catsCount = 0, uniqueCatsCount = 0;
	int goldenDays = 0, vipDays = 0; // that are left
	std::optional<int> pocketMoney;  // in cents; older games kept it elsewhere
	DateTime saveTimeStamp;
	std::string savedOn; // the computer's name; empty where an older version saved it
	DateTime startTime;  // in UTC
	std::string name;    // the avatar's
	History history;
};
