/*
 * Remembers what the player hasn't looked at yet, in lists of ids that other code adds to and
 * takes from. Avatar parts and alchemy formulas are among the saved fields, so some of their
 * methods end in Player::Save, while the marks for heroes, outfits, shop items and missions live
 * in memory and change without saving. Heroes and missions go in through addOnce, so a single
 * removal clears their mark. The times for the free gem are kept in Player instead.
 */
#include "core/markers/NotificationManager.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/ZevrinTimeWrapper.h"
#include "services/AnalyticsManager.h"

#include <algorithm>

namespace {
template<class List, class Value> bool holds(const List& list, const Value& value) {
	return std::ranges::find(list, value) != list.end();
}

template<class List, class Value> void addOnce(List& list, const Value& value) {
	if (!holds(list, value)) list.push_back(value);
}

template<class List, class Value> void removeFirst(List& list, const Value& value) {
	// Takes out the first match alone and ignores a value that isn't listed. An outfit that was
	// added twice therefore needs two calls before its mark is gone.
	if (const auto found = std::ranges::find(list, value); found != list.end()) list.erase(found);
}
} // namespace

void NotificationManager::setUnlockedPart(const std::string& id, CustomizePart part) {
	// emplace leaves an existing entry as it is, so a second call for the same id logs an error
	// and keeps the first part. Saving is left to the caller.
	if (m_unhclaimedPlayerItems.emplace(id, part).second) return;
	Log::error(id, " already added to NotificationManager | NotificationManager.setUnlockedPart");
}

void NotificationManager::setPartUnlockedBy(const std::string& unlockableId, CustomizePart part) {
	const std::string id = PlayerCatSpriteDatabase::instance().GetPartFromUnlockableId(unlockableId, part);
	// Without this check an empty id would enter the map, and partsUnlocked would report something
	// to claim.
	if (id.empty()) return Log::error("No ", part, " is unlocked by ", unlockableId);
	setUnlockedPart(id, part);
}

void NotificationManager::removeUnlockedPart(const std::string& id, bool save) {
	// An id that wasn't waiting causes no save. With save false the part waits again after the
	// next load, unless something saves later.
	if (m_unhclaimedPlayerItems.erase(id) > 0 && save) Player::Save(false);
}

void NotificationManager::removeAllUnlockedParts() {
	m_unhclaimedPlayerItems.clear();
	Player::Save(false);
}

void NotificationManager::addNewCat(const std::string& baseType) { addOnce(m_newCats, baseType); }

void NotificationManager::removeNewCat(const std::string& baseType) { removeFirst(m_newCats, baseType); }

void NotificationManager::RemoveNewOutfit(const std::string& outfitId) { removeFirst(m_newOutfits, outfitId); }

bool NotificationManager::CatHasNewOutfit(const std::string& baseType) const {
	return std::ranges::any_of(m_newOutfits,
	                           [&](const std::string& id) { return ZevUtil::getStartString(id) == baseType; });
}

// Stores the fresh list before returning it, because checkShopWithID looks at the stored copies.
// The returned reference is to the member, so the next call changes what an earlier caller sees.
const std::vector<std::string>& NotificationManager::getBoxes() { return m_boxes = ZevUtil::getBoxesList(); }

const std::vector<std::string>& NotificationManager::getUpgrades() { return m_upgrades = ZevUtil::getUpgradeList(); }

bool NotificationManager::checkShopWithID(const std::string& id) const {
	return holds(m_boxes, id) || holds(m_upgrades, id);
}

void NotificationManager::FinishMission(int id) { addOnce(m_finishedMissions, id); }

void NotificationManager::RemoveFinishedMission(int id) { removeFirst(m_finishedMissions, id); }

void NotificationManager::RemoveNonCurrentMissions(const std::set<int>& currentIds) {
	std::erase_if(m_finishedMissions, [&](int id) {
		if (currentIds.contains(id)) return false;
		Log::info("Found faulty mission notification with index: ", id,
		          " | NotificationManager.RemoveNonCurrentMissions(List<Mission>))");
		return true;
	});
}

void NotificationManager::addUnlockedAlchemyFormulaNotif(const std::string& formula) {
	// A repeat isn't checked for: a second call with the same formula announces, reports and lists
	// it again.
	OnAnnounced({"Game", "tooltip_plushUnlock"});
	AnalyticsManager::LogFirebaseEvent("plush_unlock", {{"formula", formula}});
	unlockedAlchemyFormulas.push_back(formula);
	Player::Save(false);
}

bool NotificationManager::hasUnlockedAlchemyFormulaNotif(const std::string& formula) const {
	return holds(unlockedAlchemyFormulas, formula);
}

bool NotificationManager::IsFreeGemAvailable() const {
	return ZevrinTimeWrapper::IsOver(Player::instance().m_freeGemReadyTime, ZevrinTimeWrapper::Today().addDays(1));
}

bool NotificationManager::PromptsDailyGem() {
	DateTime& nextPrompt = Player::instance().m_freeGemPromptTime;
	const DateTime inSixHours = ZevrinTimeWrapper::Now().addHours(6);
	// Asking uses up the reminder, as a true result moves the next prompt six hours ahead. A false
	// one leaves the time alone, so a gem that becomes available later can still be prompted for
	// at once.
	if (!ZevrinTimeWrapper::IsOver(nextPrompt, inSixHours) || !IsFreeGemAvailable()) return false;
	nextPrompt = inSixHours;
	return true;
}
