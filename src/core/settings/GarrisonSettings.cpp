#include "core/settings/GarrisonSettings.h"

LISTED(GarrisonSettings)

bool GarrisonSettings::isAlwaysInBoxes(std::string_view typeId) const {
	return std::ranges::any_of(m_eventCatsInBoxes,
	                           [&](const EventBoxCat& cat) { return cat.catID == typeId && cat.eventID == "NONE"; });
}

const SoulInfo* GarrisonSettings::soulOf(DateTime date) const {
	const auto day = static_cast<SoulInfo::DayEnum>((date.dayOfWeek() + 6) % 7);
	const auto found = std::ranges::find(m_soulInfoList, day, &SoulInfo::m_day);
	return found == m_soulInfoList.end() ? nullptr : &*found;
}
