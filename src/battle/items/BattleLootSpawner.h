#pragma once

#include "battle/rules/LootTable.h"
#include "engine/draw/ParticleSystem.h"
#include "frame/sound/Sound.h"

class EffectPool;
class RewardHolder;

// Keeps what the enemies of a battle have dropped, and shows it: pieces fly out, lie a moment, and join a tile.
class BattleLootSpawner : public Component {
public:
	void setupRewards(LootTable table) { m_table = std::move(table); }
	void spawnLoot(bool bossEnemy);
	// One for each kind, with what is still in the air.
	const std::vector<Reward>& getAcquiredRewards() const { return m_acquiredRewards; }
	// What has come since the last time, in whole pieces. The rest waits until it makes one.
	std::vector<Reward> takeUnpaid();
	// The same without what finds no room: that waits for the battle's end, since the player is told of a loss once.
	std::vector<Reward> takeFitting();

private:
	std::vector<Reward> takeAtMost(int (*limit)(RewardEnum kind));
	void updateDisplayedRewards(Reward piece);

	Ref<EffectPool> m_battleLoot;
	Ref<RewardHolder> m_displayRewards;
	Ref<ParticleSystem> m_particle;
	Ref<Sound> m_spawnSound;

	LootTable m_table;
	std::vector<Reward> m_acquiredRewards, m_unpaid, m_collected;

	FIELDS(BattleLootSpawner, m_battleLoot, m_displayRewards, m_particle, m_spawnSound)
};
