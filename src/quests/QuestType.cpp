#include "quests/QuestType.h"

LISTED(QuestType)
