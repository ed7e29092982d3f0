#include "goals/calendar/CalendarDayResource.h"

#include "engine/assets/Assets.h"

LISTED(CalendarDayResource)

Ref<CalendarDayResource> CalendarDayResource::ofHero(const std::string& typeId) {
	for (const Ref<CalendarDayResource>& day : Assets::all<CalendarDayResource>("Calendar/SetDays")) {
		const bool bringsHero =
		    day->box == CatBox::CatBoxNovice || day->box == CatBox::CatBoxElite || day->box == CatBox::CatBoxHero;
		if (bringsHero && day->reward.extra == typeId) return day;
	}
	return {};
}
