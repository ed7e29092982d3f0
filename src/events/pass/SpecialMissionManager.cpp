#include "events/pass/SpecialMissionManager.h"

DESCRIBE(SpecialMissionManager)
