#include "core/buffs/ActiveBuff.h"

DESCRIBE(ChargeBuff)
DESCRIBE(TimedBuff)
DESCRIBE(PermanentBuff)
