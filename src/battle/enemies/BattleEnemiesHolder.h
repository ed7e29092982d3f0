#pragma once

#include "engine/scene/Component.h"
#include "quests/QuestType.h"

#include <map>

// Which kinds of enemy a quest can ask for.
class BattleEnemiesHolder : public Component {
public:
	using Pool = QuestType::BattleEnemyPool;

	// For RANDOM, those of one pool that chance picks.
	const std::vector<EnemyPrefab>& kindsOf(Pool pool) const;

private:
	std::map<Pool, std::vector<EnemyPrefab>> m_enemyPools;
	std::vector<Pool> m_validRandoms;

	FIELDS(BattleEnemiesHolder, m_enemyPools, m_validRandoms)
};
