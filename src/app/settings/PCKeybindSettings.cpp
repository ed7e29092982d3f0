#include "app/settings/PCKeybindSettings.h"

#include "core/settings/GarrisonSettings.h"
#include "engine/scene/Object.h"
#include "frame/menus/MenuTab.h"

LISTED(PCKeybindSettings)

void PCKeybindSettings::created() { m_tab->object()->setActive(GarrisonSettings::IsSteamVersion()); }
