#pragma once

#include "core/rewards/Reward.h"
#include "engine/data/Mend.h"

#include <string>

// What a daily quest counts.
ENUM(DailyQuestType, NONE, CollectMaterials, CompleteQuests, EnterBattles, PlayMinigame, ShakeCatsForGold, WatchAds,
     CompleteDailyQuests, SIZE)

// Something small to do today.
struct DailyQuest {
	DailyQuestType questType = DailyQuestType::NONE;
	int amount = 0;
	std::string description; // a text of the game's sheet
	Reward reward;

	FIELDS(DailyQuest, questType, amount, description, reward)
};

// One of today's quests and how far the player is with it. It keeps its definition, so that a day's quests stay as
// they are when authors change theirs.
class OngoingDailyQuest : public Referent {
public:
	bool isCompleted() const { return amountCompleted >= quest.amount; }
	bool isClaimable() const { return isCompleted() && !rewardWasClaimed; }
	float completionProgress() const { return static_cast<float>(amountCompleted) / static_cast<float>(quest.amount); }

	DailyQuest quest;
	int amountCompleted = 0;
	bool rewardWasClaimed = false;

private:
	void mend() {
		Mend::within(quest.amount, 1, Mend::mostCounted);
		Mend::counts(amountCompleted);
	}

	FIELDS(OngoingDailyQuest, quest, amountCompleted, rewardWasClaimed)
	PROPERTIES(OngoingDailyQuest, isCompleted, completionProgress)
};
