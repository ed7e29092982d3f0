/*
 * Picks the hero that the roster should point out, and remembers what the player has already seen
 * there. A new look comes first; after it comes a hero who is ready to rise, isn't away and isn't
 * yet in the seen list. That list keeps ids as text, so they are turned back into numbers for the
 * roster.
 */
#include "heroes/roster/RosterNews.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/markers/SeenList.h"
#include "heroes/CatTypeDatabase.h"

namespace {
const SeenList s_seen("SeenInRoster");

// Also those who are away, so that they are nothing new when they come back.
std::vector<std::string> readyToRise() {
	std::vector<std::string> ids;
	for (const Ref<CatData>& hero : Player::instance().cats.getAllCats()) {
		if (ZevUtil::isCatUpgradable(*CatTypeDatabase::instance().getCatType(hero->catTypeID)))
			ids.push_back(joined(hero->id));
	}
	return ids;
}

bool isAway(const std::string& id) { return Player::instance().cats.getCat(std::stoi(id))->taskId != 0; }
} // namespace

std::optional<int> RosterNews::hero() {
	const Player& player = Player::instance();
	if (!player.notifManager.GetNewOutfits().empty()) {
		for (const Ref<CatData>& hero : player.cats.getAllCats())
			if (hasNewLook(*hero)) return hero->id;
	}
	const std::vector<std::string> risers = s_seen.newOnes(readyToRise());
	const auto riser = std::ranges::find_if_not(risers, &isAway);
	return riser == risers.end() ? std::optional<int>() : std::stoi(*riser);
}

// Who became ready while away has still to be seen.
void RosterNews::lookAt() {
	std::vector<std::string> seen = readyToRise();
	// Suppose 3, 5 and 8 are ready, 3 was seen before and 8 is away: only 3 and 5 are passed on,
	// so 8 still counts as new on its return.
	for (const std::string& id : s_seen.newOnes(seen)) {
		if (isAway(id)) std::erase(seen, id);
	}
	s_seen.lookAt(seen);
}

bool RosterNews::hasNewLook(const CatData& hero) {
	return hero.taskId == 0 && Player::instance().notifManager.CatHasNewOutfit(ZevUtil::getStartString(hero.catTypeID));
}
