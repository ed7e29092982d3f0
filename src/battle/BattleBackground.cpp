/*
 * Lists BattleBackground, a plain asset without code of its own.
 */
#include "battle/BattleBackground.h"

LISTED(BattleBackground)
