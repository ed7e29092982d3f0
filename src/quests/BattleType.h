#pragma once

#include "engine/data/Enum.h"

// Time ends a normal quest; only battles end one with a boss.
ENUM(BattleType, Normal, Boss)
