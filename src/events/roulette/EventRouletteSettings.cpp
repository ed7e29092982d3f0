#include "events/roulette/EventRouletteSettings.h"

#include "events/ZevrinEventManager.h"

#include <algorithm>

LISTED(EventRouletteSettings)

const EventRouletteSettings::BundleList* EventRouletteSettings::getBundle(std::string_view eventID) const {
	const auto found = std::ranges::find(bundleLists, eventID, &BundleList::eventID);
	return found == bundleLists.end() ? nullptr : &*found;
}

const EventRouletteSettings::BundleList* EventRouletteSettings::getCurrentEventBundle() const {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	return event ? getBundle(event->kind()) : nullptr;
}

Color EventRouletteSettings::getColorFromChance(float chance) const {
	return chance >= commonChance ? commonColor : chance >= rareChance ? rareColor : epicColor;
}
