#pragma once

#include "engine/base/Event.h"
#include "hall/alchemy/AlchemyCraftables.h"

// Where the player chooses who goes on a quest, and what helps them.
class QuestBoardPopup {
public:
	static inline Event<AlchemyCraftables> OnBuffUsed;
};
