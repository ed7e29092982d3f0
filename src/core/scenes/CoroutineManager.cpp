/*
 * Lists CoroutineManager, whose behaviour comes from its base class, Persistent.
 */
#include "core/scenes/CoroutineManager.h"

LISTED(CoroutineManager)
