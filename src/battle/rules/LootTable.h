#pragma once

#include "battle/rules/HeroPower.h"
#include "core/rewards/Reward.h"

// What enemies drop. Harder quests and ninja looters bring more that is rare; a wolfcaller doubles every drop.
class LootTable {
public:
	struct BattleLootReward {
		RewardEnum m_type;
		int m_tickets;
	};
	// The amount has a fraction, which counts when drops of a kind are added up.
	struct Drop {
		Reward reward;
		int pieces;
	};

	LootTable() = default;
	LootTable(int questLevel, const std::vector<HeroPower>& party);

	// The last enemy of a battle adds to the roll, and alone can reach beyond the tickets, to a rare ember.
	Drop draw(bool bossEnemy) const;
	RewardEnum kindAt(int roll) const;
	int ticketCount() const;

private:
	Drop dropOf(RewardEnum kind) const;

	std::vector<BattleLootReward> m_rewards;
	int m_questLevel = 1;
	bool m_isDoubled = false;
};
