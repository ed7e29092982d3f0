#pragma once

#include "quests/QuestType.h"

// Finds the quests that authors have written, and draws new ones for the board. Where there is no such quest, the
// answer is empty.
class QuestTypeDatabase {
public:
	// Of any kind, also of an event that is over.
	static Ref<QuestType> getQuestWithID(const std::string& id);

	// A quest of a level from min to max whose id isn't excluded. Once the player has come far enough, it is now and
	// then a boss or a guild's quest.
	static Ref<QuestType> getNewQuestType(const std::vector<std::string>& excluded, int min, int max);

	// The main story's chapters, counted from 1.
	static Ref<QuestType> getNewStoryQuest(int index);
	static int getStoryQuestCount();
};
