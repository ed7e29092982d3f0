/*
 * Lists the component whose methods answer the pointer, by default doing nothing.
 */
#include "engine/interface/PointerTarget.h"

LISTED(PointerTarget)
