#include "heroes/roster/RosterNews.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/markers/SeenList.h"

namespace {
const SeenList s_seen("SeenInRoster");

std::vector<std::string> readyToRise() {
	std::vector<std::string> ids;
	for (const int id : ZevUtil::getUpgradeableCatList()) ids.push_back(joined(id));
	return ids;
}
} // namespace

std::optional<int> RosterNews::hero() {
	const Player& player = Player::instance();
	if (!player.notifManager.GetNewOutfits().empty()) {
		for (const Ref<CatData>& hero : player.cats.getAllCats())
			if (hasNewLook(*hero)) return hero->id;
	}
	const std::vector<std::string> risers = s_seen.newOnes(readyToRise());
	return risers.empty() ? std::optional<int>() : std::stoi(risers.front());
}

void RosterNews::lookAt() { s_seen.lookAt(readyToRise()); }

bool RosterNews::hasNewLook(const CatData& hero) {
	return hero.taskId == 0 && Player::instance().notifManager.CatHasNewOutfit(ZevUtil::getStartString(hero.catTypeID));
}
