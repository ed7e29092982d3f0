/*
 * Lists the components that steer an object's size in layouts.
 */
#include "engine/interface/LayoutItem.h"

LISTED(LayoutItem)
LISTED(FitToContent)
