/*
 * Lists the component, whose code stands inline in its class.
 */
#include "rewards/EmberTracker.h"

LISTED(EmberTracker)
