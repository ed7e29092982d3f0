/*
 * Runs the book: it turns a tab, a season and a spread into a range of heroes and fills the two
 * pages with their cards. heroes() is the list behind it all, chosen by the open tab and, for
 * events, by the season filter; places and page numbers count within it. Changing the tab or
 * turning a page leads to UpdateScreen. A tapped card hides the pages and opens the hero's popup,
 * whose closing brings back the spread with the hero last seen.
 */
#include "heroes/book/CateDex.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "events/ZevrinEventManager.h"
#include "frame/menus/IndexButton.h"
#include "frame/menus/MenuTabManager.h"
#include "frame/sound/SoundManager.h"
#include "frame/widgets/RowList.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/book/CatInfoPopup.h"
#include "heroes/book/CateDexCatCard.h"
#include "shop/purchase/PopupDisplayCase.h"

#include <algorithm>

LISTED(CateDex)

void CateDex::started() {
	SoundManager::instance().Play(m_openBookSound);
	// Comes before the gem is drawn, which shows the season chosen here.
	chooseLiveEvent();
	UpdateEventFilterGem();
	updateAmountText();
	// The listener has to be in place before the first tab is shown, since nothing else in this
	// method draws the pages.
	m_tabs->OnTabShown.add(this, &CateDex::changeTab);
	m_tabs->ShowTab(0);
}

void CateDex::Hide() {
	SoundManager::instance().Play(m_exitSound);
	ZevUtil::LoadScene("Game");
}

void CateDex::EventFilterClicked() {
	// From another tab the click only leads to the events, with the season unchanged. On that tab
	// it goes one season on, and from the last back to the first.
	if (currentTab() == DexTabs::Event) m_currentEventFilter = (m_currentEventFilter + 1) % m_eventFilterOrder.size();
	UpdateEventFilterGem();
	m_tabs->TabButtonClicked(static_cast<int>(std::ranges::find(m_tabOrder, DexTabs::Event) - m_tabOrder.begin()));
}

void CateDex::showBuyCat(const BookEntry& entry) {
	// The popup gets the hero at the Common rank, whatever rank the entry has reached.
	const std::string hero = CatType::idAt(entry.type->baseType, CatSettings::Rank::Common);
	lazy<PopupDisplayCase>()->ShowWithHero(entry.offer(), hero, {this, &CateDex::HeroBought});
}

void CateDex::HeroBought() {
	UpdateScreen();
	updateAmountText();
}

// An event and the heroes who come with it are named after the same season.
void CateDex::chooseLiveEvent() {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	if (!event) return;
	const auto live = std::ranges::find_if(m_eventFilterOrder, [&](const EventFilter& filter) {
		// Two different enums are compared by the names of their values, so these must be spelled
		// alike. Without a match the filter stays as it was.
		return enumText(filter.source) == enumText(event->m_type);
	});
	if (live != m_eventFilterOrder.end()) m_currentEventFilter = static_cast<int>(live - m_eventFilterOrder.begin());
}

void CateDex::UpdateEventFilterGem() {
	const EventFilter& filter = m_eventFilterOrder.at(m_currentEventFilter);
	m_subEventRarityGem->setSprite(filter.gem);
	m_subEventName->setText(ReadXML::getString(filter.name));
}

void CateDex::updateAmountText() {
	m_collectedText->setText(filled(ReadXML::getString(ReadXML::Game, "book_collected"),
	                                ZevUtil::getCollectedUniqueCats(), ZevUtil::getTotalCats()));
}

CateDex::DexTabs CateDex::currentTab() const { return m_tabOrder.at(m_tabs->currentTab()); }

// On the events tab the season picks the list; elsewhere the tab's enum value is the list's
// number.
const std::vector<std::string>& CateDex::heroes() const {
	const int list = currentTab() == DexTabs::Event
	                     ? CateDexSettings::tabOf(m_eventFilterOrder.at(m_currentEventFilter).source)
	                     : static_cast<int>(currentTab());
	return CateDexSettings::instance().GetTabList(list).m_catTypes;
}

// The index isn't needed, as heroes() asks m_tabs itself. A new tab starts at its first spread.
void CateDex::changeTab(int) { turnTo(0); }

void CateDex::turnTo(int spread) {
	m_spread = spread;
	UpdateScreen();
}

void CateDex::UpdateScreen() {
	const int count = static_cast<int>(heroes().size()), first = m_spread * cardsPerPage;
	// Drops the loads of the cards shown before. It has to come before fillPage, or it would
	// cancel the sprites that the new cards ask for.
	CatTypeDatabase::instance().markAllLoadingAsCancelled();
	fillPage(*m_leftPage, first);
	fillPage(*m_rightPage, first + cardsPerPage / 2);
	// Rounds up: 17 heroes at 8 cards need (17 + 7) / 8 = 3 spreads. An empty tab still has one.
	m_pager->Setup(m_spread, std::max(1, (count + cardsPerPage - 1) / cardsPerPage), {this, &CateDex::turnTo});
	m_prevNotif->setActive(isAnyNew(0, first));
	m_nextNotif->setActive(isAnyNew(first + cardsPerPage, count));
}

void CateDex::fillPage(RowList& cards, int first) {
	// Stops at the end of the list. With 10 heroes and 8 cards, the second spread has 8 and 9 on
	// the left; on the right, from 12, the range is empty.
	const int end = std::clamp(static_cast<int>(heroes().size()), first, first + cardsPerPage / 2);
	const auto fill = [this](CateDexCatCard& card, int place) { card.show(BookEntry::of(heroes().at(place))); };
	cards.show<CateDexCatCard>(std::views::iota(first, end), fill, {this, &CateDex::showCatInfo});
}

bool CateDex::isAnyNew(int first, int end) const {
	return std::ranges::any_of(Player::instance().notifManager.getNewCats(), [&](const std::string& hero) {
		// A new hero from another tab is found at the list's end, which lies outside both ranges
		// that UpdateScreen asks for.
		const auto place = std::ranges::find(heroes(), hero) - heroes().begin();
		return place >= first && place < end;
	});
}

void CateDex::showCatInfo(int place) {
	const int count = static_cast<int>(heroes().size());
	// Also catches a step past the first or last hero, which leaves the popup as it is.
	if (place < 0 || place >= count) return;
	currentCatIndex = place;
	const BookEntry entry = BookEntry::of(heroes()[place]);
	// Opening the page counts as having looked, so the mark is gone when the pages are drawn
	// again.
	Player::instance().notifManager.removeNewCat(entry.type->baseType);
	CatTypeDatabase::instance().markAllLoadingAsCancelled();

	// The popup is made on first use. Adding the listeners only then keeps a step from being heard
	// twice.
	if (!m_catInfoPopup.ifMade()) {
		m_catInfoPopup->OnStepped.add(this, &CateDex::SwitchCatFromInfo);
		m_catInfoPopup->OnClosed.add(this, &CateDex::showFromPopup);
	}
	pageParent->setActive(false);
	m_catInfoPopup->Show(entry.type, !entry.isCollected);
	m_catInfoPopup->allowSteps(place > 0, place + 1 < count);
}

// The book opens where the hero is that the player has stepped to.
void CateDex::showFromPopup() {
	pageParent->setActive(true);
	// Place 13 with 8 cards is on spread 1, which holds 8 to 15.
	turnTo(currentCatIndex / cardsPerPage);
}
