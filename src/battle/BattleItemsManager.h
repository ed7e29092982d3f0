#pragma once

#include "engine/base/Event.h"
#include "hall/alchemy/AlchemyCraftables.h"

// The potions that help in a battle.
class BattleItemsManager {
public:
	static inline Event<AlchemyCraftables> onBattleItemUsed;
};
