#include "core/settings/GarrisonSettings.h"

LISTED(GarrisonSettings)

bool GarrisonSettings::isAlwaysInBoxes(std::string_view typeId) const {
	return std::ranges::any_of(m_eventCatsInBoxes,
	                           [&](const EventBoxCat& cat) { return cat.catID == typeId && cat.eventID == "NONE"; });
}
