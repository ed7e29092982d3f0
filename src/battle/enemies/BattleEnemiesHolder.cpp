/*
 * Replaces RANDOM by a pool picked from m_validRandoms, then looks up its kinds; a pool without an
 * entry makes at() throw.
 */
#include "battle/enemies/BattleEnemiesHolder.h"

#include "engine/base/Random.h"

LISTED(BattleEnemiesHolder)

const std::vector<EnemyPrefab>& BattleEnemiesHolder::kindsOf(Pool pool) const {
	return m_enemyPools.at(pool == Pool::RANDOM ? Random::shared().pick(m_validRandoms) : pool);
}
