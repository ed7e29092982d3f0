#pragma once

#include "core/rewards/Reward.h"

#include <string>
#include <vector>

ENUM(QuestState, Available, Started)

// One quest on the board.
class QuestSlot : public Referent {
public:
	QuestState currenState = QuestState::Available;
	std::string typeID;
	int taskID = -1; // while it isn't started
	bool isStory = false;
	std::vector<std::string> m_skills;
	std::vector<Reward> m_rewards;

	FIELDS(QuestSlot, currenState, typeID, taskID, isStory, m_skills, m_rewards)
};
