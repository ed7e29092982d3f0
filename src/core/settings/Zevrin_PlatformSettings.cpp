/*
 * Holds only the LISTED entry of the settings, whose fields stand in the header.
 */
#include "core/settings/Zevrin_PlatformSettings.h"

LISTED(Zevrin_PlatformSettings)
