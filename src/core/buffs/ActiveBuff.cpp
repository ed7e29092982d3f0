/*
 * Passes the three concrete kinds of buff to LISTED.
 */
#include "core/buffs/ActiveBuff.h"

LISTED(ChargeBuff)
LISTED(TimedBuff)
LISTED(PermanentBuff)
