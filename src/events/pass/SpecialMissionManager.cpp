#include "events/pass/SpecialMissionManager.h"

LISTED(SpecialMissionManager)

