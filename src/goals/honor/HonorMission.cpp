/*
 * Tells requests that any hero can meet from named ones.
 */
#include "goals/honor/HonorMission.h"

#include "heroes/book/CateDexSettings.h"

bool HonorMission::isForAnyone() const {
	return catBaseType.empty() || CateDexSettings::instance().isLegend(catBaseType);
}
