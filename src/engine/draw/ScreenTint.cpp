/*
 * Only enters the component with LISTED; its colour has no logic.
 */
#include "engine/draw/ScreenTint.h"

LISTED(ScreenTint)
