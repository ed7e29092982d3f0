#pragma once

#include "core/Player.h"

// Makes today's first quest one of that type, far from done, so that an area's test can see what it reports.
inline const OngoingDailyQuest& setDailyGoal(DailyQuestType type) {
	DailyQuestManager& today = Player::instance().dailyqManager;
	today.updateTime();
	OngoingDailyQuest& goal = *today.ongoingQuests.at(0);
	goal.quest.questType = type;
	goal.quest.amount = 10'000;
	goal.amountCompleted = 0;
	return goal;
}
