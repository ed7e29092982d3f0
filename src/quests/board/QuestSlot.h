#pragma once

#include "core/rewards/Reward.h"

#include <string>
#include <vector>

ENUM(QuestState, Available, Started)

// One quest on the board.
class QuestSlot : public Referent {
public:
	// What its rewards gain by events, VIP days and the doubling subscription. For quests that wait on the board: one
	// that runs keeps what it began with.

	void addDoubleGoldExpReward();
	void updateVIPModifiers();
	// Of materials of the season: once more with a boost or one of the season's heroes, twice more with both.
	void changeRewards();

	QuestState currenState = QuestState::Available;
	std::string typeID;
	int taskID = -1; // while it isn't started
	bool isStory = false;
	std::vector<std::string> m_skills;
	std::vector<Reward> m_rewards;

	FIELDS(QuestSlot, currenState, typeID, taskID, isStory, m_skills, m_rewards)
};
