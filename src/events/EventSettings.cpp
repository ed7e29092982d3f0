/*
 * Checks the packs' heroes and looks up gems and packs in the settings' lists. Each lookup gives
 * the first match in list order, as a pointer into the settings themselves, so it is valid only as
 * long as that list stays unchanged.
 */
#include "events/EventSettings.h"

#include "engine/assets/Rules.h"
#include "engine/base/Unicode.h"
#include "heroes/definitions/CatType.h"

#include <algorithm>

LISTED(EventSettings)

namespace {
const Rule<EventSettings::EventPackInfo> s_eventPackRule([](const EventSettings::EventPackInfo& pack) {
	Rules::demand(!pack.m_packCatID.empty(), "A pack needs its hero, `m_packCatID`");
	Rules::demandAsset<CatType>(pack.m_packCatID);
});

template<class List, class Test> auto firstThat(const List& list, Test test) {
	const auto found = std::ranges::find_if(list, test);
	return found == list.end() ? nullptr : &*found;
}
} // namespace

const EventSettings::EventRarityGems* EventSettings::GetEventGem(EventNames eventName) const {
	return firstThat(m_eventRarityGems, [&](const EventRarityGems& gem) { return gem.m_event == eventName; });
}

const EventSettings::EventRarityGems* EventSettings::GetEventGem(std::string eventName) const {
	eventName = Unicode::lowerCase(eventName);
	// The gem's id is sought within the event's name, not the other way round: "Winter_2024"
	// becomes "winter_2024" and matches a gem with "winter". Only the name is lowered here, so the
	// id must be in small letters already.
	return firstThat(m_eventRarityGems,
	                 [&](const EventRarityGems& gem) { return eventName.find(gem.m_eventID) != eventName.npos; });
}

const EventSettings::EventPackInfo* EventSettings::GetEventPackInfo(ZevrinEventManager::EventType eventType) const {
	return firstThat(m_eventPackInfos, [&](const EventPackInfo& pack) { return pack.m_event == eventType; });
}
