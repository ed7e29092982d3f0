#pragma once

#include "engine/base/Event.h"
#include "heroes/CatData.h"
#include "heroes/FixedSizeQueue.h"

#include <algorithm>
#include <map>
#include <memory>

// The player's heroes: who walks in the hall and who is in storage, who is busy on a quest, who is a favourite, and
// how often each type was obtained.
class CatCollection : public Referent {
public:
	Event<Ref<CatType>> OnGetCat;       // a hero was obtained
	Event<Ref<CatType>> OnCatCollected; // the first of its type
	Event<int> OnCatAdded;              // a hero, by id, is there: new, or back from a quest
	Event<int> OnCatRemoved;            // it left its place: for the hall or storage, for a quest, for good
	Event<int> OnCatDismissed;          // it left the roster

	// The ids of the last heroes that chance gave of each grade; the next draw leaves them out.
	FixedSizeQueue m_previousCats{2};
	FixedSizeQueue m_previousRareCats{2};
	FixedSizeQueue m_previousMythicCats{2};
	FixedSizeQueue& previousCats(CatSettings::Grade grade);

	// Adds a hero and saves. The hall learns of it only by CatAdded, which the caller owes.
	Ref<CatData> GenerateNewCat(Ref<CatType> type);
	// With CatAdded, by type id, which a level may follow, as in "vaeini_common 5". Empty when there is no such type.
	Ref<CatData> GenerateNewCat(const std::string& typeId);
	// The three with whom a garrison begins that has skipped the tutorial.
	void addFirstHeroes();
	int getNewID() { return idCounter++; }
	void CatAdded(int id);
	void updateCollectedCats(Ref<CatType> type);

	// Moving and marking heroes; the caller saves.
	bool setToActive(int id); // false when the hall is full
	void setToInactive(int id);
	void setToUnavilable(int id);
	void removeFromUnavailable(int id);
	bool isFavorite(int id) const { return std::ranges::count(favoriteCats, id) > 0; }
	void addFavorite(int id) { favoriteCats.push_back(id); }
	void removeFavorite(int id) { std::erase(favoriteCats, id); }
	void removeCat(int id);
	// Why the player can't give a hero up, as an id in the sheet Game; empty when it may go. The first three stay, and
	// so do the first of each legend, favourites and whoever is on a quest.
	std::string reasonToStay(const CatData& cat) const;

	Ref<CatData> getCat(int id) const;
	// Empty ones for unknown ids.
	std::vector<Ref<CatData>> getCats(const std::vector<int>& ids) const;
	std::vector<Ref<CatData>> getActiveCats() const { return getCats(getActiveCatIDs()); }
	std::vector<Ref<CatData>> getUnavilableCats() const { return getCats(getUnavilableCatIDs()); }
	std::vector<Ref<CatData>> getAllCats() const;

	// Heroes that this version of the game doesn't know stay in the save, but are in none of these lists.
	std::vector<int> getActiveCatIDs() const { return known(activeCats); }
	std::vector<int> getInactiveCatIDs() const { return known(inactiveCats); }
	std::vector<int> getFavoriteCatIDs() const { return known(favoriteCats); }
	std::vector<int> getUnavilableCatIDs() const { return known(unavilableCats); }
	// The heroes in the hall, then those in storage.
	std::vector<int> getAllCatsIDs() const;

	// How often each type was obtained, also by evolving. Who was met once stays in here for good.
	const std::map<std::string, int>& getAllCollectedTypes() const { return collectedTypes; }
	bool isCatCollected(const std::string& typeId) const;
	// The type id of a hero of the boxes that the player never had, or nothing.
	std::string getNewBoxCatByRarity(CatSettings::Grade grade) const;

private:
	void mend();
	static bool isKnown(const CatData& cat);
	std::vector<int> known(const std::vector<int>& ids) const;

	std::vector<std::unique_ptr<CatData>> catCollection; // by id, from the lowest
	std::vector<int> activeCats;
	std::vector<int> inactiveCats;
	std::vector<int> availableCats; // only kept for the saves that have it
	std::vector<int> unavilableCats;
	std::vector<int> favoriteCats;
	int idCounter = 0;
	std::map<std::string, int> collectedTypes;

	FIELDS(CatCollection, catCollection, activeCats, inactiveCats, availableCats, unavilableCats, favoriteCats,
	       idCounter, collectedTypes, m_previousCats, m_previousRareCats, m_previousMythicCats)
};
