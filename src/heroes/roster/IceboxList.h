#pragma once

#include "heroes/CatData.h"

#include <list>

// What the roster knows of one hero, whether or not a card shows it at the moment.
struct IceboxVirtualCatCard {
	int id() const { return m_catdata->id; }

	Ref<CatData> m_catdata;
	Ref<CatType> m_type;
	bool m_hasPrompt = false; // it could evolve, or has a new look
	bool m_isVisible = false; // it walks in the hall
	bool m_isFavorite = false;
};

// The player's heroes as the roster shows them: those of one rarity that answer to a search, in one of five orders.
class IceboxList {
public:
	enum class CatTabs { Common, Rare, Mythic, All }; // the first three are the grades
	enum class SortingOrder { Level, Recent, Type, Favorite, Visible };
	using Cards = std::vector<IceboxVirtualCatCard*>;

	// Takes in the heroes that the player has now.
	void load();
	const Cards& currentCards() const { return m_currentCards; }
	// Among the current cards, or null.
	IceboxVirtualCatCard* getVirtualCatCard(int id) const;

	// Heroes that the new order finds equal stay as they stood, so that orders build on each other.
	void nextOrder();
	SortingOrder order() const { return m_currentOrder; }

	// Both start again from the order in which the heroes came. Rarities above Common that nobody has are skipped.
	void nextTab();
	void search(std::string_view text);
	CatTabs tab() const { return m_currentTab; }

	// After a hero has evolved, or what pays for that has changed.
	void setVirtualCatCardPrompts();
	// Drops the cards of heroes that have left; the others keep their order.
	void removeDismissed();

private:
	void UpdateCurrentCards();
	bool passesFilter(const IceboxVirtualCatCard& card) const;
	void sortList();

	std::list<IceboxVirtualCatCard> m_virtualCardList;
	Cards m_currentCards;
	SortingOrder m_currentOrder = SortingOrder::Visible;
	CatTabs m_currentTab = CatTabs::All;
	std::string m_searchString; // in lower case
};
