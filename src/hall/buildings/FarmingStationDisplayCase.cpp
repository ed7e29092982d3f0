/*
 * Sets a station's rate and stores at its present level beside those after the upgrade, while the
 * highlighted tier is that of the new level.
 */
#include "hall/buildings/FarmingStationDisplayCase.h"

#include "core/ZevUtil.h"
#include "core/settings/AtLevel.h"
#include "core/settings/GarrisonSettings.h"
#include "hall/buildings/MaterialButton.h"

LISTED(FarmingStationDisplayCase)

void FarmingStationDisplayCase::initialize(int upLevel) {
	UpgradeDisplayCase::initialize(upLevel);
	highlightTier(MaterialButton::tierOf(upLevel - 1));
	const GarrisonSettings& settings = GarrisonSettings::instance();
	for (const int step : {0, 1}) {
		// Table levels count from 0 and upLevel from 1: an upgrade to 5 compares entry 3 with
		// entry 4.
		const int level = upLevel - 2 + step;
		const auto full = static_cast<float>(atLevel(settings.m_CollectionFull, level));
		// The collection time is in minutes, so this is a rate per minute.
		const float rate = full / atLevel(settings.m_CollectionTime, level);
		m_rateTexts.at(step)->setText(ZevUtil::withLocalPoint(joined(rate)));
		m_storageTexts.at(step)->setText(ZevUtil::displayNumber(atLevel(settings.m_CommonFull, level)));
		m_storageTexts.at(2 + step)->setText(ZevUtil::displayNumber(atLevel(settings.m_RareFull, level)));
	}
}
