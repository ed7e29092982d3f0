/*
 * Keeps the roster as one list of heroes sorted by id, and beside it lists of bare ids that tell
 * where each one is and how it is marked. Lookups by id rely on that order, so whatever adds
 * heroes has to keep it. The id lists handed out leave out heroes of unknown types, while the
 * stored ones retain them. Moves change the stored lists first and raise their event afterwards,
 * so that listeners meet the new state.
 */
#include "heroes/CatCollection.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/base/Random.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/book/CateDexSettings.h"

#include <algorithm>
#include <charconv>

namespace {
void add(std::vector<int>& ids, int id) {
	// Moving a hero to where it already is must not list it twice.
	if (std::ranges::find(ids, id) == ids.end()) ids.push_back(id);
}

int idOf(const std::unique_ptr<CatData>& cat) { return cat->id; }

// They have the skills without which no chapter of the main story can begin.
constexpr std::string_view heroesOfStory[] = {"knight", "archer", "mage"};

// Of several of a kind, the one who came first is needed.
bool isFirstOfKind(const CatData& cat, const std::vector<Ref<CatData>>& roster) {
	const std::string kind = ZevUtil::getStartString(cat.catTypeID);
	// The roster passed in runs by id, so the first match has the lowest id: of two knights with
	// ids 4 and 9, it is 4.
	const auto first = std::ranges::find_if(
	    roster, [&](const Ref<CatData>& other) { return ZevUtil::getStartString(other->catTypeID) == kind; });
	return first != roster.end() && (*first)->id == cat.id;
}
} // namespace

// Every hero has an id of its own and exactly one place: the hall or, failing that, storage.
void CatCollection::mend() {
	Mend::ids(catCollection, idCounter, 0);
	// getCat searches by halves and finds nothing reliably in an unsorted list.
	std::ranges::sort(catCollection, {}, idOf);
	std::set<int> unplaced;
	for (const auto& cat : catCollection) unplaced.insert(cat->id);
	for (auto* place : {&activeCats, &inactiveCats}) {
		// An id can be erased from unplaced only once, which drops ids without a hero, repeated
		// ones and, as the hall goes first, storage entries of those in the hall. With heroes 1
		// and 2, hall {1, 1, 9} and storage {1}, the hall becomes {1} and storage, after the
		// insertion below, {2}.
		std::erase_if(*place, [&](int id) { return unplaced.erase(id) == 0; });
	}
	inactiveCats.insert(inactiveCats.end(), unplaced.begin(), unplaced.end());
	for (auto& [typeId, count] : collectedTypes) Mend::counts(count);
}

FixedSizeQueue& CatCollection::previousCats(CatSettings::Grade grade) {
	switch (grade) {
	case CatSettings::Grade::Common:
		return m_previousCats;
	case CatSettings::Grade::Rare:
		return m_previousRareCats;
	default:
		return m_previousMythicCats;
	}
}

Ref<CatData> CatCollection::GenerateNewCat(Ref<CatType> type) {
	const int id = getNewID();
	const auto place = std::ranges::upper_bound(catCollection, id, {}, idOf);
	const Ref<CatData> cat = catCollection.insert(place, std::make_unique<CatData>(*type, id))->get();
	cat->getOutfit(); // the saved game would change by itself when the hero is first seen
	// Counts known heroes only, so those of unknown types take up no room.
	const bool hasRoom = static_cast<int>(getActiveCatIDs().size()) < Player::instance().garrison.CatCapacity();
	(hasRoom ? activeCats : inactiveCats).push_back(id);
	// Has to come before updateCollectedCats, which raises the count that is asked here. The first
	// of each type thus becomes a favourite.
	if (!isCatCollected(type->typeId)) addFavorite(id);
	OnGetCat(type);
	updateCollectedCats(type);
	Player::Save(false);
	return cat;
}

Ref<CatData> CatCollection::GenerateNewCat(const std::string& typeId) {
	const std::size_t blank = typeId.find(' ');
	// Without a blank the position is npos, and substr takes the whole text.
	const Ref<CatType> type = CatTypeDatabase::instance().getCatType(typeId.substr(0, blank));
	if (!type) return {};
	const Ref<CatData> cat = GenerateNewCat(type);
	OnCatAdded(cat->id);
	if (blank != std::string::npos) {
		int level = 0;
		// Text that is no number leaves level at 0, and the hero then keeps the level it was made
		// with.
		std::from_chars(typeId.data() + blank + 1, typeId.data() + typeId.size(), level);
		if (level > 0) cat->setLevel(level);
	}
	return cat;
}

void CatCollection::CatAdded(int id) {
	Log::info("CatCollection AvailableAdded() DO STUFF WITH THIS CAT id:", id);
	OnCatAdded(id);
}

void CatCollection::addFirstHeroes() {
	for (const std::string_view hero : heroesOfStory) GenerateNewCat(joined(hero, "_common"));
}

void CatCollection::updateCollectedCats(Ref<CatType> type) {
	// The first access creates the count at 0. Only the step to 1 is news for the notifications
	// and listeners.
	if (++collectedTypes[type->typeId] > 1) return;
	Player::instance().notifManager.addNewCat(type->baseType);
	OnCatCollected(type);
}

bool CatCollection::setToActive(int id) {
	// Asked before anything moves, so that a refused hero keeps its place.
	if (static_cast<int>(getActiveCatIDs().size()) >= Player::instance().garrison.CatCapacity()) return false;
	std::erase(inactiveCats, id);
	add(activeCats, id);
	OnCatRemoved(id);
	return true;
}

void CatCollection::setToInactive(int id) {
	std::erase(activeCats, id);
	add(inactiveCats, id);
	OnCatRemoved(id);
}

void CatCollection::setToUnavilable(int id) {
	// The hero also stays in the list of the hall or of storage, and so has its place when it
	// comes back.
	add(unavilableCats, id);
	OnCatRemoved(id);
}

void CatCollection::removeFromUnavailable(int id) {
	std::erase(unavilableCats, id);
	const Ref<CatData> cat = getCat(id);
	if (cat && isKnown(*cat)) OnCatAdded(id); // a damaged save may have sent out somebody who doesn't exist
}

void CatCollection::removeCat(int id) {
	for (auto* ids : {&unavilableCats, &inactiveCats, &activeCats, &favoriteCats}) std::erase(*ids, id);
	// Listeners still find the hero itself.
	OnCatRemoved(id);
	OnCatDismissed(id);
	// The list owns its heroes, so this destroys the hero; it has to stay the last step.
	std::erase_if(catCollection, [&](const auto& cat) { return cat->id == id; });
}

std::string CatCollection::reasonToStay(const CatData& cat) const {
	constexpr int firstHeroes = 3;
	const std::string kind = ZevUtil::getStartString(cat.catTypeID);
	const bool isFirst = isFirstOfKind(cat, getAllCats());
	// The first test that holds gives the reason: a favourite who is also on a quest gets the
	// favourite's text. The ids 0, 1 and 2 stay whatever their kind.
	return cat.id < firstHeroes || (isFirst && std::ranges::count(heroesOfStory, kind) > 0)
	           ? "tooltip_error_dismissmain"
	       : isFirst && CateDexSettings::instance().isLegend(kind) ? "menu_icebox_legendary_tooltip"
	       : isFavorite(cat.id)                                    ? "error_selectFavorite"
	       : cat.taskId != 0                                       ? "tooltip_error_herobusy"
	                                                               : "";
}

Ref<CatData> CatCollection::getCat(int id) const {
	// Finds the first id that isn't below the wanted one, which may belong to another hero; hence
	// the comparison that follows.
	const auto found = std::ranges::lower_bound(catCollection, id, {}, idOf);
	return found == catCollection.end() || idOf(*found) != id ? Ref<CatData>() : found->get();
}

std::vector<Ref<CatData>> CatCollection::getCats(const std::vector<int>& ids) const {
	std::vector<Ref<CatData>> cats;
	for (const int id : ids) cats.push_back(getCat(id));
	return cats;
}

std::vector<Ref<CatData>> CatCollection::getAllCats() const {
	std::vector<Ref<CatData>> cats;
	for (const auto& cat : catCollection) {
		if (isKnown(*cat)) cats.emplace_back(cat.get());
	}
	return cats;
}

std::vector<int> CatCollection::getAllCatsIDs() const {
	std::vector<int> ids = getActiveCatIDs();
	std::ranges::copy(getInactiveCatIDs(), std::back_inserter(ids));
	return ids;
}

bool CatCollection::isKnown(const CatData& cat) { return CatTypeDatabase::instance().knows(cat.catTypeID); }

std::vector<int> CatCollection::known(const std::vector<int>& ids) const {
	std::vector<int> known;
	std::ranges::copy_if(ids, std::back_inserter(known), [&](int id) {
		const Ref<CatData> cat = getCat(id);
		return cat && isKnown(*cat);
	});
	return known;
}

bool CatCollection::isCatCollected(const std::string& typeId) const {
	const auto count = collectedTypes.find(typeId);
	return count != collectedTypes.end() && count->second > 0;
}

std::string CatCollection::getNewBoxCatByRarity(CatSettings::Grade grade) const {
	std::vector<std::string> ids = CatTypeDatabase::instance().catNameData().getCatsByRarity(grade);
	// What remains is always in the boxes and was never collected. With nothing left the answer is
	// an empty text, and no draw takes place.
	std::erase_if(ids, [&](const std::string& id) {
		return !GarrisonSettings::instance().isAlwaysInBoxes(id) || isCatCollected(id);
	});
	return ids.empty() ? "" : Random::shared().pick(ids);
}
