/*
 * Holds just the LISTED entry of PADChecklistElement, which PADManager copies for each bundle.
 */
#include "frame/delivery/PADChecklistElement.h"

LISTED(PADChecklistElement)
