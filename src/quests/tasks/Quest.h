#pragma once

#include "core/rewards/Reward.h"
#include "quests/BattleType.h"
#include "quests/tasks/Q_Task.h"

// A quest that a party is on. Its outcome is decided when it starts and shown when it ends. Times are minutes.
class Quest : public Q_Task {
public:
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

	FIELDS(Quest, questTypeID, m_duration, timeLeft, m_timeRemoved, succesRate, hasWon, hasRetried, m_isBonusRoll,
	       battleType, m_rewards)
};
