/*
 * Holds just the LISTED entry of EmberTracker.
 */
#include "frame/inventory/EmberTracker.h"

LISTED(EmberTracker)
