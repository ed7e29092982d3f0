/*
 * Lists the quest type whose specific enemies are one boss.
 */
#include "quests/BossQuestType.h"

LISTED(BossQuestType)
