#pragma once

#include "events/SeasonRecord.h"

class Player;
struct LeftPrizes;

// What the player has done in a season stays under that season's name, which has its year, and is taken up again as it
// stood whenever that season runs. So a wrong clock closes nothing, and nothing is earned twice.
//
// Many members all over the player's record speak for one season only: the pass, the story's place, the snowman. They
// belong to the season that runs, or ran last. Those of the others lie in Player::m_seasons.
class SeasonRecords {
public:
	// Those of seasons that are over.
	static std::map<std::string, SeasonRecord> pastOf(const Player& player);
	// Takes up the season that runs now.
	static void followCalendar();
	// Pays, once, whatever could still have been claimed in seasons that are over.
	static LeftPrizes payWhatWasLeft();
};
