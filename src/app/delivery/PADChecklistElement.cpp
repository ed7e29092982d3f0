/*
 * Holds only the LISTED entry; the row's methods are inline in its header.
 */
#include "app/delivery/PADChecklistElement.h"

LISTED(PADChecklistElement)
