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
	// Today's quests are other ones now.
	static inline Event<> onDailyQuestReset;

	// Begins a new day if one is due, and draws the quests that today lacks.
	void updateTime();
	// Begins a new day, with all that a day allows. Rewards that weren't claimed are gone.
	void resetDailyQuests();

	// The player did something that such quests count.
	void RegisterDailyQuestChange(DailyQuestType dqType, int change);
	// Whether heroes still lose loot today when they are shaken.
	bool CanShakeCatForGold() const;

	bool AnyRewardAvailable() const;
	// False where there is nothing to claim. The caller saves.
	bool ClaimReward(int index);
	// The box of this final quest has paid. The quest is empty if its day has ended since the box was opened.
	static void ClaimLastQuest(Ref<OngoingDailyQuest> lastQuest);

	std::vector<std::unique_ptr<OngoingDailyQuest>> ongoingQuests;
	std::unique_ptr<OngoingDailyQuest> lastDailyQuest; // to complete all the others but one
	DateTime nextResetTime;
	bool owlCourierClaimed = false;

private:
	bool AddNewDailyQuest();
	void drawMissingQuests();

	int catGoldCollected = 0;
	DateTime m_drawnOn;

	void mend() { Mend::counts(catGoldCollected); }

	FIELDS(DailyQuestManager, ongoingQuests, lastDailyQuest, catGoldCollected, nextResetTime, owlCourierClaimed,
	       m_drawnOn)
};
