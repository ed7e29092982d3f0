/*
 * Draws what an enemy drops, by tickets. The constructor gives each kind its share from the
 * quest's level and the party's ninja looters; draw rolls, kindAt finds the kind, and dropOf picks
 * the amount and the number of pieces.
 */
#include "battle/rules/LootTable.h"

#include "engine/base/Random.h"

#include <algorithm>

LootTable::LootTable(int questLevel, const std::vector<HeroPower>& party)
    : m_questLevel(questLevel), m_isDoubled(std::ranges::count(party, "wolfcaller", &HeroPower::trait) > 0) {
	using enum RewardEnum;
	const auto ninjaLooters = static_cast<int>(std::ranges::count(party, "ninjalooter", &HeroPower::trait));
	// At level 3 with one ninja looter: 660 tickets for each common material, 30 for each rare
	// one, 6000 for gold and 12 for gems.
	const int common = (500 + 450 * questLevel + 130 * ninjaLooters) / 3;
	const int rare = (10 + 20 * ninjaLooters) * questLevel / 3;
	m_rewards.push_back({Gold, 5000 + 1000 * ninjaLooters});
	for (const RewardEnum kind : {Metal, Wood, Cloth}) m_rewards.push_back({kind, common});
	for (const RewardEnum kind : {RareMetal, RareWood, RareCloth}) m_rewards.push_back({kind, rare});
	m_rewards.push_back({Gem, questLevel * (1 + 3 * ninjaLooters)});
}

int LootTable::ticketCount() const {
	int count = 0;
	for (const BattleLootReward& entry : m_rewards) count += entry.m_tickets;
	return count;
}

RewardEnum LootTable::kindAt(int roll) const {
	int passed = 0;
	for (const BattleLootReward& entry : m_rewards) {
		// Entries cover the rolls in order, gold first and gems last, so what a boss adds shifts
		// its roll towards the end of the list.
		passed += entry.m_tickets;
		if (passed >= roll) return entry.m_type;
	}
	return RewardEnum::SoulBlueRare;
}

LootTable::Drop LootTable::draw(bool bossEnemy) const {
	Drop drop = dropOf(kindAt(Random::shared().range(0, ticketCount()) + (bossEnemy ? m_questLevel * 10 : 0)));
	// The number of pieces stays, so each carries twice as much.
	if (m_isDoubled) drop.reward.amount *= 2;
	return drop;
}

LootTable::Drop LootTable::dropOf(RewardEnum kind) const {
	using enum RewardEnum;
	if (kind == Gold) {
		const float usual = (0.2f * static_cast<float>(m_questLevel) + 0.8f) * 20;
		return {{Random::shared().range(0.9f * usual, 1.1f * usual), kind}, 5};
	}
	const float amount = kind == Metal || kind == Wood || kind == Cloth ? Random::shared().range(4.f, 6.f) : 1;
	// Rounded down: 5.7 flies out as 5 pieces of 1.14.
	return {{amount, kind}, static_cast<int>(amount)};
}
