/*
 * Sets a rule for looks: one that names an event needs a gem for it in EventSettings.
 */
#include "heroes/definitions/CatOutfit.h"

#include "engine/assets/Rules.h"
#include "events/EventSettings.h"

LISTED(CatOutfit)

namespace {
const Rule<CatOutfit> s_lookRule([](const CatOutfit& look) {
	// An empty id passes without a lookup, as a look needs no season.
	const bool isMarked = look.eventID.empty() || EventSettings::instance().GetEventGem(look.eventID);
	Rules::demand(isMarked, joined("EventSettings has no mark for \"", look.eventID, "\""));
});
} // namespace
