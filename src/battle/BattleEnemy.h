#pragma once

#include "battle/EnemyPrefab.h"
#include "engine/base/Event.h"

#include <string>

// The other side of a battle: enemies who are fought one after another.
class BattleEnemy {
public:
	// Who fell, and before which background.
	static inline Event<EnemyPrefab, std::string> OnEnemyDead;
};
