/*
 * Lists the quest type that is tied to a guild.
 */
#include "quests/ReputationQuestType.h"

LISTED(ReputationQuestType)
