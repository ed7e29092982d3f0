#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "engine/data/Mend.h"
#include "goals/daily/DailyQuest.h"

#include <memory>
#include <vector>

// Today's quests, and what else each day allows once.
class DailyQuestManager : public Referent {
public:
	// Tells "dailyquest" whenever the reward of one is claimed.
	static inline Event<std::string> onDailyQuestComplete;

	// A new day begins only while the hall is open: at once if it is due, else with the first tick after midnight.
	void AddListeners();
	void RemoveListeners();
	// Begins a new day, with all that a day allows.
	void resetDailyQuests();

	// The player did something that such quests count.
	void RegisterDailyQuestChange(DailyQuestType dqType, int change);
	// Whether heroes still lose loot today when they are shaken.
	bool CanShakeCatForGold() const;

	std::vector<std::unique_ptr<OngoingDailyQuest>> ongoingQuests;
	std::unique_ptr<OngoingDailyQuest> lastDailyQuest; // to complete all the others but one
	DateTime nextResetTime;
	bool owlCourierClaimed = false;

private:
	void updateTime();

	int catGoldCollected = 0;

	void mend() { Mend::counts(catGoldCollected); }

	FIELDS(DailyQuestManager, ongoingQuests, lastDailyQuest, catGoldCollected, nextResetTime, owlCourierClaimed)
};
