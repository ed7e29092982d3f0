/*
 * Counts how much of an event's checklist the player has, by asking for each listed hero or avatar
 * part whether it was ever collected. The lists themselves are checked by a rule and found by the
 * event's kind.
 */
#include "events/checklist/EventCheckListSettings.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "events/SeasonRule.h"
#include "heroes/definitions/CatType.h"

LISTED(EventCheckListSettings)

namespace {
const Rule<EventCheckListSettings::CheckList> s_checkListRule([](const EventCheckListSettings::CheckList& list) {
	demandSeason(list.eventID);
	for (const auto* heroes : {&list.premiumHeroes, &list.alchemyHeroes}) {
		for (const std::string& hero : *heroes)
			Rules::demandAsset<CatType>(CatType::idAt(hero, CatSettings::Rank::Common));
	}
});
} // namespace

bool EventCheckListSettings::CheckListPlayercat::isCollected() const {
	// The underscore keeps a longer id out: "hat1" must match "hat1_red" but not "hat10_red".
	const std::string family = partID + "_";
	return std::ranges::any_of(
	    PlayerCatSpriteDatabase::instance().GetAllPartsOfType(part), [&](const PlayerCatPart& one) {
		    // One bought colour is enough, and further colours of the same design add nothing to
		    // the count.
		    return one.stringID.starts_with(family) && Player::instance().garrison.hasBought(one.unlockableID);
	    });
}

int EventCheckListSettings::CheckList::amountCollectedAlchemyHeroes() const {
	// Each entry adds at most one, but an entry listed twice would count twice.
	return static_cast<int>(std::ranges::count_if(alchemyHeroes, &ZevUtil::getCatAnyTypeCollected));
}

int EventCheckListSettings::CheckList::amountCollectedPremiumHeroes() const {
	return static_cast<int>(std::ranges::count_if(premiumHeroes, &ZevUtil::getCatAnyTypeCollected));
}

int EventCheckListSettings::CheckList::amountCollectedPlayerCatParts() const {
	return static_cast<int>(std::ranges::count_if(playerCatParts, &CheckListPlayercat::isCollected));
}

// Null when no list has this kind. Otherwise it points into m_eventLists, so that vector must not
// change while the result is in use.
auto EventCheckListSettings::getCheckList(const std::string& eventID) const -> const CheckList* {
	const auto found = std::ranges::find(m_eventLists, ZevUtil::getStartString(eventID), &CheckList::eventID);
	return found == m_eventLists.end() ? nullptr : &*found;
}
