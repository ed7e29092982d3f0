/*
 * Gives access to the settings asset for the growth of heroes.
 */
#include "heroes/CatSettings.h"

#include "engine/assets/Assets.h"

LISTED(CatSettings)

const CatSettings& CatSettings::instance() { return Assets::settings<CatSettings>(); }
