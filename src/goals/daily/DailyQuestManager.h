#pragma once

#include "engine/base/DateTime.h"
#include "goals/daily/DailyQuest.h"

#include <memory>
#include <vector>

// Today's quests, and what else each day allows once.
class DailyQuestManager : public Referent {
public:
	std::vector<std::unique_ptr<OngoingDailyQuest>> ongoingQuests;
	std::unique_ptr<OngoingDailyQuest> lastDailyQuest; // to complete all the others but one
	DateTime nextResetTime;
	bool owlCourierClaimed = false;

private:
	int catGoldCollected = 0;

	FIELDS(DailyQuestManager, ongoingQuests, lastDailyQuest, catGoldCollected, nextResetTime, owlCourierClaimed)
};
