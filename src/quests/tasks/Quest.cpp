#include "quests/tasks/Quest.h"

LISTED(Quest)
