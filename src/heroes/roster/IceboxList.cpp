/*
 * Keeps an entry for each hero the player owns and, beside these, pointers to the ones that pass
 * the tab and the search, in the chosen order. A new tab or search collects the pointers again and
 * sorts them, while a new order only sorts those already there. The pointers lead into
 * m_virtualCardList, so its entries must stay in place for as long as they are pointed to.
 */
#include "heroes/roster/IceboxList.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/base/Unicode.h"
#include "heroes/CatTypeDatabase.h"

#include <algorithm>

namespace {
// The binary searches below need their ids in ascending order.
std::vector<int> sortedIds(std::vector<int> ids) {
	std::ranges::sort(ids);
	return ids;
}

// Relies on the rarity tabs having the same numbers as the grades.
IceboxList::CatTabs rarityOf(const IceboxVirtualCatCard& card) {
	return static_cast<IceboxList::CatTabs>(card.m_type->grade);
}

template<class E> E following(E value, E last) {
	// E{} is the value numbered 0, so the step after the last one leads back to the start.
	return value == last ? E{} : static_cast<E>(static_cast<int>(value) + 1);
}
} // namespace

void IceboxList::load() {
	const CatCollection& cats = Player::instance().cats;
	const std::vector<int> active = sortedIds(cats.getActiveCatIDs()), favorite = sortedIds(cats.getFavoriteCatIDs());
	m_virtualCardList.clear();
	for (const Ref<CatData>& cat : cats.getAllCats()) {
		IceboxVirtualCatCard& card = m_virtualCardList.emplace_back();
		card.m_catdata = cat;
		card.m_isVisible = std::ranges::binary_search(active, cat->id);
		card.m_isFavorite = std::ranges::binary_search(favorite, cat->id);
	}
	// Also fills in each entry's type, which the rarity filter reads, so it has to run before the
	// filter.
	setVirtualCatCardPrompts();
	UpdateCurrentCards();
}

IceboxVirtualCatCard* IceboxList::getVirtualCatCard(int id) const {
	// Looks only among the current cards, so a hero hidden by the tab or the search gives null.
	const auto found = std::ranges::find(m_currentCards, id, &IceboxVirtualCatCard::id);
	return found == m_currentCards.end() ? nullptr : *found;
}

void IceboxList::nextOrder() {
	m_currentOrder = following(m_currentOrder, SortingOrder::Visible);
	sortList();
}

void IceboxList::nextTab() {
	const auto isOffered = [this](CatTabs tab) {
		if (tab == CatTabs::Common || tab == CatTabs::All) return true;
		return std::ranges::find(m_virtualCardList, tab, rarityOf) != m_virtualCardList.end();
	};
	// Skips a rarity of which the player has no hero: with only common and mythic ones, Common is
	// followed by Mythic. The loop ends at All at the latest, which is offered even for an empty
	// list.
	do {
		m_currentTab = following(m_currentTab, CatTabs::All);
	} while (!isOffered(m_currentTab));
	UpdateCurrentCards();
}

void IceboxList::search(std::string_view text) {
	// Kept in searchable form, because passesFilter converts each name the same way before
	// comparing.
	m_searchString = Unicode::searchable(text);
	UpdateCurrentCards();
}

void IceboxList::setVirtualCatCardPrompts() {
	const std::vector<int> upgradable = sortedIds(ZevUtil::getUpgradeableCatList());
	for (IceboxVirtualCatCard& card : m_virtualCardList) {
		// Looked up again on each call, so that a hero that has evolved gets its new type.
		card.m_type = CatTypeDatabase::instance().getCatType(card.m_catdata->catTypeID);
		const bool hasNewLook = Player::instance().notifManager.CatHasNewOutfit(card.m_type->baseType);
		card.m_hasPrompt = std::ranges::binary_search(upgradable, card.id()) ||
		                   (hasNewLook && !upgradable.empty() && card.m_catdata->taskId == 0);
	}
}

void IceboxList::removeDismissed() {
	// The pointers go before the entries, since this test reads each entry through its pointer and
	// would otherwise reach ones already destroyed.
	std::erase_if(m_currentCards, [](const IceboxVirtualCatCard* card) { return !card->m_catdata; });
	m_virtualCardList.remove_if([](const IceboxVirtualCatCard& card) { return !card.m_catdata; });
}

void IceboxList::UpdateCurrentCards() {
	m_currentCards.clear();
	for (IceboxVirtualCatCard& card : m_virtualCardList) {
		if (passesFilter(card)) m_currentCards.push_back(&card);
	}
	sortList();
}

bool IceboxList::passesFilter(const IceboxVirtualCatCard& card) const {
	if (m_currentTab != CatTabs::All && rarityOf(card) != m_currentTab) return false;
	return m_searchString.empty() ||
	       Unicode::searchable(card.m_catdata->Name()).find(m_searchString) != std::string::npos;
}

void IceboxList::sortList() {
	using Card = const IceboxVirtualCatCard*;
	// Stable, so heroes that tie keep the order they had: stepping from Type to Favorite gives the
	// favourites sorted by type, then the others sorted by type. After a new tab or search, ties
	// stand in the order of the collection.
	const auto sortBy = [this](auto key, auto direction) { std::ranges::stable_sort(m_currentCards, direction, key); };
	switch (m_currentOrder) {
	case SortingOrder::Level:
		return sortBy([](Card card) { return card->m_catdata->Level(); }, std::greater());
	case SortingOrder::Recent:
		return sortBy(&IceboxVirtualCatCard::id, std::greater());
	case SortingOrder::Type:
		return sortBy([](Card card) { return std::string_view(card->m_catdata->catTypeID); }, std::less());
	case SortingOrder::Favorite:
		// True counts as greater than false, so the marked heroes come first.
		return sortBy(&IceboxVirtualCatCard::m_isFavorite, std::greater());
	case SortingOrder::Visible:
		return sortBy(&IceboxVirtualCatCard::m_isVisible, std::greater());
	}
}
