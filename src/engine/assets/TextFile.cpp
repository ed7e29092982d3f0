/*
 * Holds only the LISTED entry of TextFile, whose reading is inline.
 */
#include "engine/assets/TextFile.h"

LISTED(TextFile)
