/*
 * Turns the tab of the key list on only in the Steam version.
 */
#include "app/settings/PCKeybindSettings.h"

#include "core/settings/GarrisonSettings.h"

LISTED(PCKeybindSettings)

void PCKeybindSettings::created() { m_tab->setActive(GarrisonSettings::IsSteamVersion()); }
