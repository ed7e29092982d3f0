#pragma once

#include "battle/EnemyPrefab.h"
#include "engine/base/Event.h"

#include <string>

// The other side of a battle: enemies who are fought one after another.
class BattleEnemy {
public:
	// The kind of enemy that fell, and the battle's background.
	static inline Event<EnemyPrefab, std::string> OnEnemyDead;
};
