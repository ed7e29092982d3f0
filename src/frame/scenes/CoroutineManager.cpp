/*
 * Holds only the listing of CoroutineManager, with no logic of its own.
 */
#include "frame/scenes/CoroutineManager.h"

LISTED(CoroutineManager)
