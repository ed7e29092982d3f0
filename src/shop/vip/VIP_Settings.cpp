/*
 * Looks up the levels of the patron's standing, and checks that the avatar parts they name exist.
 * The player's level counts from 1, while the list counts from 0.
 */
#include "shop/vip/VIP_Settings.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/Player.h"
#include "engine/assets/Rules.h"

LISTED(VIP_Settings)

namespace {
// Each list of ids is checked against its own kind of part, so an id entered under the wrong kind
// is reported too.
const Rule<VIP_Level> s_vipRule([](const VIP_Level& level) {
	using enum CustomizePart;
	for (const auto& [ids, kind] : {std::pair(&level.baseIDs, Base),
	                                {&level.faceIDs, Face},
	                                {&level.itemIDs, Item},
	                                {&level.outfitIDs, Outfit},
	                                {&level.weaponIDs, Weapon}}) {
		for (const std::string& id : *ids) {
			const bool isKnown = PlayerCatSpriteDatabase::instance().TryToGetPartFromID(id, kind);
			Rules::demand(isKnown, joined("The avatar has no ", kind, " \"", id, "\""));
		}
	}
});
} // namespace

const VIP_Level& VIP_Settings::getCurrentLevel() const {
	// Level 1 reads entry 0. Level 0 is clamped to entry 0 as well, and a level beyond the highest
	// gets the last entry.
	return levels.at(std::clamp(Player::instance().vipManager.level() - 1, 0, maxLevel() - 1));
}

const VIP_Level* VIP_Settings::getNextLevel() const {
	const int level = Player::instance().vipManager.level();
	// The level itself is the index of the next one: at level 0 that is entry 0. At the highest
	// level there is none, and callers must expect null.
	return level < maxLevel() ? &levels.at(level) : nullptr;
}
