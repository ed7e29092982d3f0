/*
 * Shows the hero places before and after an upgrade and highlights the new level's tier. An
 * upgrade to 5 highlights tier 1 and compares entries 3 and 4.
 */
#include "hall/buildings/FortressDisplayCase.h"

#include "core/settings/AtLevel.h"
#include "core/settings/GarrisonSettings.h"

LISTED(FortressDisplayCase)

void FortressDisplayCase::initialize(int upLevel) {
	UpgradeDisplayCase::initialize(upLevel);
	highlightTier(upLevel >= 8 ? 3 : upLevel >= 6 ? 2 : upLevel >= 4 ? 1 : 0);
	const std::vector<int>& places = GarrisonSettings::instance().sleepHallCapacity;
	for (const int step : {0, 1}) m_slotTexts.at(step)->setText(joined(atLevel(places, upLevel - 2 + step)));
}
