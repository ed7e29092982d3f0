/*
 * Runs the roster screen around m_list, which holds the filtered and sorted heroes, while the row
 * list draws a page of them and the panel shows the selected one. The sort, tab and search
 * controls change m_list first and then redraw, which selects the first hero of the page. The
 * panel reports its own changes back, and these renew the entries in m_list before the cards that
 * are drawn from them.
 */
#include "heroes/roster/Icebox.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/scenes/SceneMessenger.h"
#include "core/texts/ReadXML.h"
#include "frame/screens/ScreenStack.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/TooltipManager.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/WhileShown.h"
#include "heroes/IceboxLimit.h"
#include "heroes/roster/BuyIceboxLimitPopup.h"
#include "heroes/roster/IceboxCatCard.h"
#include "heroes/roster/IceboxInfo.h"

LISTED(Icebox)

namespace {
std::string titleOf(IceboxList::SortingOrder order) {
	static constexpr std::array ids{"menu_icebox_level", "menu_icebox_recent", "menu_icebox_type",
	                                "menu_icebox_favorite_button", "menu_icebox_visible_button"};
	// The ids stand in the order of the enum's values, so a new value needs its id at the same
	// place; at() throws for one that has none.
	return ReadXML::getString(ReadXML::Game, ids.at(static_cast<std::size_t>(order)));
}

std::string titleOf(IceboxList::CatTabs tab) {
	static constexpr std::array ids{"game_common", "game_rare", "game_mythic", "game_all"};
	return ReadXML::getString(ReadXML::Game, ids.at(static_cast<std::size_t>(tab)));
}

void fillCard(IceboxCatCard& card, const IceboxVirtualCatCard* hero) {
	card.setCat(hero->id());
	card.showMarks(*hero);
}
} // namespace

void Icebox::started() {
	SoundManager::instance().Play(showSound);
	iceboxCards->OnPageTurned.add(this, &Icebox::setDefaultInfo);
	// A window may have sold more room.
	WhileShown::listen(object(), ScreenStack::instance().OnChanged, this, &Icebox::setLimitTextAmount);
	Player::bind(this, &Icebox::bindToPlayer);
	// Searches the list that bindToPlayer loads, so it has to come after the binding.
	showSentHero();
}

void Icebox::bindToPlayer() {
	m_list.load();
	showFromStart();
	setLimitTextAmount();
}

void Icebox::Hide() {
	SoundManager::instance().Play(exitSound);
	ZevUtil::LoadScene("Game");
}

// The list.

void Icebox::sortList() {
	SoundManager::instance().Play(clickSound);
	m_list.nextOrder();
	showList();
}

void Icebox::updateCatTab() {
	SoundManager::instance().Play(clickSound);
	m_list.nextTab();
	showFromStart();
}

void Icebox::UpdateSearchString(std::string text) {
	m_list.search(text);
	showFromStart();
}

void Icebox::showFromStart() {
	// Only a new tab, search or load clears the rows first; sorting and dismissing go straight to
	// showList.
	iceboxCards->clear();
	showList();
}

void Icebox::showList() {
	iceboxCards->show<IceboxCatCard>(m_list.currentCards(), fillCard, {this, &Icebox::CatClicked});
	m_sortButtonText->setText(titleOf(m_list.order()));
	m_tabButtonText->setText(titleOf(m_list.tab()));
	setDefaultInfo();
}

// The selected hero.

void Icebox::CatClicked(IceboxVirtualCatCard* card) {
	SoundManager::instance().Play(clickSound);
	select(card->id());
}

void Icebox::select(int catID) {
	TooltipManager::instance().Hide(); // it explains what the hero before is good at
	iceboxInfo->SetCat(catID);
	// Goes through the whole page and not just the new card, so that the frame also leaves the
	// hero selected before.
	for (const auto& card : iceboxCards->rows<IceboxCatCard>()) card->setSelected(card->m_catID == catID);
}

void Icebox::setDefaultInfo() {
	const auto cards = iceboxCards->rows<IceboxCatCard>();
	cards.empty() ? iceboxInfo->RemoveCat() : select(cards.front()->m_catID);
}

// The one for whose sake the player was led here, on whichever page.
void Icebox::showSentHero() {
	const IceboxList::Cards& cards = m_list.currentCards();
	// Taking the id leaves -1 behind, so the next visit isn't led to the same hero again. An id
	// that isn't in the current list leaves the selection as it is.
	const int catID = std::exchange(SceneMessenger::instance().m_heroToShow, -1);
	const auto card = std::ranges::find(cards, catID, &IceboxVirtualCatCard::id);
	if (card == cards.end()) return;
	// With 20 cards to a page, the hero at index 45 is on page 2, counted from 0. The page is
	// turned before selecting, since select can frame only cards that are on show.
	iceboxCards->setPage(static_cast<int>(card - cards.begin()) / iceboxCards->pageSize());
	select(catID);
}

void Icebox::updateMarks() {
	// The lookup gives null for a hero outside the current list, but the page's cards are drawn
	// from that list.
	for (const auto& card : iceboxCards->rows<IceboxCatCard>()) card->showMarks(*getVirtualCatCard(card->m_catID));
}

void Icebox::updateCat() {
	// Renews the type and prompt of each entry before updateMarks reads them. One hero's change
	// can alter the prompts of others, so the marks are redone for the whole page.
	m_list.setVirtualCatCardPrompts();
	for (const auto& card : iceboxCards->rows<IceboxCatCard>()) {
		if (card->m_catID == iceboxInfo->catID) card->setCat(card->m_catID);
	}
	updateMarks();
}

void Icebox::removeCat() {
	// Has to come first, because working out the prompts reads the data of each entry, and a
	// dismissed hero has none.
	m_list.removeDismissed();
	m_list.setVirtualCatCardPrompts();
	showList();
	setLimitTextAmount();
}

// Room for more.

void Icebox::buyLimit() { m_buyIceBoxLimitPopup->Show(); }

void Icebox::setLimitTextAmount() {
	m_limitAmountText->setText(IceboxLimit().text());
	m_buyIceBoxLimitButton->setActive(IceboxLimit().MaxLimit() < GarrsionData::_maxFortressLimit);
}
