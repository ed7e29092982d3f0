/*
 * Finds the set day that brings a given hero, and turns a day's reward into the hero id and the
 * caption that the calendar's leaves show.
 */
#include "goals/calendar/CalendarDayResource.h"

#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/assets/Assets.h"
#include "heroes/definitions/CatType.h"

LISTED(CalendarDayResource)

Ref<CalendarDayResource> CalendarDayResource::ofHero(const std::string& typeId) {
	for (const Ref<CalendarDayResource>& day : Assets::all<CalendarDayResource>("Calendar/SetDays")) {
		if (day->bringsHero() && day->reward.extra == typeId) return day;
	}
	return {};
}

// Needs a day for which bringsHero() holds, as the id is built from reward.extra.
std::string CalendarDayResource::shownHero() const { return ZevUtil::getStartString(reward.extra) + "_epic"; }

std::string CalendarDayResource::caption() const {
	if (bringsHero()) return CatType::titleOf(reward.extra);
	return filled(ReadXML::getString(stringID), ZevUtil::displayNumber(static_cast<int>(reward.amount)));
}
