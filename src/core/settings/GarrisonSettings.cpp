/*
 * Sets the rules that box outfits and daily quests have to meet, and answers from the event table
 * which heroes boxes hold all year.
 */
#include "core/settings/GarrisonSettings.h"

#include "avatar/PartRule.h"

LISTED(GarrisonSettings)

namespace {
const Rule<GarrisonSettings::BoxOutfit> s_boxOutfitRule([](const GarrisonSettings::BoxOutfit& outfit) {
	demandPart(outfit.id, outfit.partType);
});
const Rule<DailyQuest> s_dailyQuestRule([](const DailyQuest& quest) {
	Rules::demandText({"Game", quest.description});
});
} // namespace

bool GarrisonSettings::isAlwaysInBoxes(std::string_view typeId) const {
	// A hero listed just under a live event gives false here.
	return std::ranges::any_of(m_eventCatsInBoxes,
	                           [&](const EventBoxCat& cat) { return cat.catID == typeId && cat.eventID == "NONE"; });
}
