/*
 * Lists DragSurface, whose handlers in the header pass points to its events.
 */
#include "engine/interface/DragSurface.h"

LISTED(DragSurface)
