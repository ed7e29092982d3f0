#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "heroes/book/BookEntry.h"
#include "heroes/book/CateDexSettings.h"

class CatInfoPopup;
class IndexButton;
class MenuTabManager;
class RowList;

// The book of all heroes: tab by tab, a few of them on two facing pages. A tap on one opens its own page, from which
// the player steps on through the tab.
class CateDex : public Window {
public:
	using DexTabs = CateDexSettings::DexTabs;

	// Back to the hall.
	void Hide() override;
	// Leads to the tab of events, and there to the next season.
	void EventFilterClicked();
	void showBuyCat(const BookEntry& entry);

private:
	// A season as the filter shows it.
	struct EventFilter {
		CatType::SourceType source = CatType::SourceType::Valentine;
		Ref<Sprite> gem;
		TextId name;

		FIELDS(EventFilter, source, gem, name)
	};

	void started() override;
	void chooseLiveEvent();
	void UpdateEventFilterGem();
	void updateAmountText();
	void HeroBought();

	// The pages.
	DexTabs currentTab() const;
	const std::vector<std::string>& heroes() const;
	void changeTab(int tabIndex);
	void turnTo(int spread);
	void UpdateScreen();
	void fillPage(RowList& cards, int first);
	bool isAnyNew(int first, int end) const;

	// A hero's own page. Heroes go by their place in the tab.
	void showCatInfo(int place);
	void SwitchCatFromInfo(int step) { showCatInfo(currentCatIndex + step); }
	void showFromPopup();

	int cardsPerPage = 8; // on both pages together
	Ref<Object> pageParent;
	Ref<RowList> m_leftPage, m_rightPage;
	Ref<IndexButton> m_pager;
	Ref<Object> m_nextNotif, m_prevNotif;
	Ref<MenuTabManager> m_tabs;
	std::vector<DexTabs> m_tabOrder; // what each of the tabs shows
	std::vector<EventFilter> m_eventFilterOrder;
	Ref<Image> m_subEventRarityGem;
	Ref<Label> m_subEventName, m_collectedText;
	Lazy<CatInfoPopup> m_catInfoPopup;
	Ref<Sound> m_openBookSound, m_exitSound;

	int m_currentEventFilter = 0;
	int m_spread = 0; // the pair of pages that lies open
	int currentCatIndex = 0;

	FIELDS(CateDex, cardsPerPage, pageParent, m_leftPage, m_rightPage, m_pager, m_nextNotif, m_prevNotif, m_tabs,
	       m_tabOrder, m_eventFilterOrder, m_subEventRarityGem, m_subEventName, m_collectedText, m_catInfoPopup,
	       m_openBookSound, m_exitSound)
	OPERATIONS(CateDex, EventFilterClicked)
};
