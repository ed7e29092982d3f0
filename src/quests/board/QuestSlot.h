#pragma once

#include "core/rewards/Reward.h"

#include <string>
#include <vector>

class QuestType;

ENUM(QuestState, Available, Started)

// One quest on the board, with the rewards and the skills that were drawn for it.
class QuestSlot : public Referent {
public:
	QuestSlot() = default;
	explicit QuestSlot(const QuestType& quest);

	// Empty when the game no longer has such a quest.
	Ref<QuestType> type() const;
	bool isStarted() const { return currenState == QuestState::Started; }
	void questStarted(int id);
	// Rolled anew where a save has lost them.
	const std::vector<Reward>& getRewards();
	// After loading: a chapter asks for the skills that its author wants today, and brings today's rewards.
	void init();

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
	bool isOpen = false; // the player is choosing its party, so a change of the board leaves it alone

private:
	void addSkills(const QuestType& quest);
	void randomSkills(int amount, int catslots);

	FIELDS(QuestSlot, currenState, typeID, taskID, isStory, m_skills, m_rewards)
};
