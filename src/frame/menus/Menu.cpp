/*
 * Holds only the listing of Menu, whose methods are all inline in its header.
 */
#include "frame/menus/Menu.h"

LISTED(Menu)
