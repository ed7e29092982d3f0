/*
 * Backs an area that passes presses and clicks on as events.
 */
#include "engine/interface/TapArea.h"

LISTED(TapArea)
