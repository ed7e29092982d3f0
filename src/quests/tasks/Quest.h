#pragma once

#include "core/rewards/Reward.h"
#include "quests/BattleType.h"
#include "quests/tasks/Q_Task.h"

class QuestType;
class Trait;

// A quest that a party is on. Its outcome is decided when it starts and shown when it ends. Times are minutes.
class Quest : public Q_Task {
public:
	Quest() = default;
	// Rolls the outcome, and what traits and buffs add to the rewards. Stories and lessons are always won.
	Quest(const QuestType& type, std::vector<int> party, int chance, float duration, std::vector<Reward> rewards,
	      const std::vector<Ref<Trait>>& traits);

	// As its author wrote it.
	Ref<QuestType> type() const;
	// Every quest pays gold and experience; one with fewer rewards must not be started.
	bool hasError() const { return m_rewards.size() < 2; }
	// What claiming it pays: of a lost quest, only gold and experience.
	std::vector<Reward> getAvailableRewards() const;
	// The one retry: rolls the outcome again.
	void changeSuccess();

	// By the clock, whereas timeLeft is as old as the last tick.
	float getRealTimeLeft() const;
	// What a battle has taken off.
	void subTime(float minutes);
	// Brings timeLeft up to date. The clock doesn't count for a boss, nor for any quest while quests are stopped.
	void updateTimeLeft(bool isStopped);

	std::string questTypeID;
	float m_duration = 0;
	float timeLeft = 0;
	float m_timeRemoved = 0; // by battles
	int succesRate = -1;     // percent; -1 until it is set
	bool hasWon = false;
	bool hasRetried = false;
	bool m_isBonusRoll = false;
	BattleType battleType = BattleType::Normal;
	std::vector<Reward> m_rewards;

	bool m_isBackAnnounced = false; // since the game was loaded

private:
	void setRewards(bool won);
	float timeToServe() const;

	FIELDS(Quest, questTypeID, m_duration, timeLeft, m_timeRemoved, succesRate, hasWon, hasRetried, m_isBonusRoll,
	       battleType, m_rewards)
};
