/*
 * Fills the picker in a chain: Show() opens the first tab, showCategories() picks that tab's first
 * category with something in it, and showItems() fills the grid. Each link hangs on OnTabShown, so
 * clicks on tabs take the same path. A choice closes the window and goes to the callback.
 */
#include "avatar/showroom/pickers/ShowroomDecalSelectPopup.h"

#include "avatar/showroom/pickers/ShowroomDecalButton.h"
#include "engine/interface/ScrollView.h"
#include "events/ZevrinEventManager.h"
#include "frame/screens/ScreenStack.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/WhileShown.h"

LISTED(ShowroomDecalSelectPopup)

void ShowroomDecalSelectPopup::created() {
	m_tabs->OnTabShown.add(this, &ShowroomDecalSelectPopup::showCategories);
	m_categories->OnTabShown.add(this, &ShowroomDecalSelectPopup::showItems);
}

void ShowroomDecalSelectPopup::Show(Action<ShowroomChoice> selectCallback) {
	Window::Show();
	m_selectCallback = std::move(selectCallback);
	m_eventCollection = ShowroomSettings::instance().currentEventCollection();
	// Hides the event tab when there is no event collection, since collection() would then follow
	// a null pointer.
	m_tabs->object()->child(static_cast<std::size_t>(DecalTab::Event))->setActive(m_eventCollection);
	m_tabs->HideAll();
	m_tabs->ShowTab(0);
	// A window that closes over this one may have sold something.
	WhileShown::listen(object(), ScreenStack::instance().OnChanged, this,
	                   &ShowroomDecalSelectPopup::updateAvailability);
}

const ShowroomItemCollection& ShowroomDecalSelectPopup::collection() const {
	const ShowroomSettings& settings = ShowroomSettings::instance();
	// The order must match DecalTab, because the current tab is the index.
	const std::array byTab{&settings.standardCollection, &settings.textCollection, &settings.premiumCollection,
	                       m_eventCollection};
	return *byTab.at(m_tabs->currentTab());
}

void ShowroomDecalSelectPopup::showCategories() {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	const bool showsEvent = event && m_tabs->currentTab() == static_cast<int>(DecalTab::Event);
	m_eventTimer->object()->setActive(showsEvent);
	if (showsEvent) m_eventTimer->countTo(event->m_endTime());

	const std::vector<Ref<Object>> buttons = m_categories->object()->children();
	// A button's place among its siblings is its category's number, so reordering the children
	// would show the wrong things.
	for (std::size_t i = 0; i < buttons.size(); ++i)
		buttons[i]->setActive(!collection().choices(static_cast<ShowroomCategoryType>(i)).empty());
	// If categories 0 and 1 are empty, this finds button 2, and its tab opens.
	const auto first = std::ranges::find_if(buttons, [](const Ref<Object>& button) { return button->active(); });
	m_categories->HideAll();
	m_categories->ShowTab(static_cast<int>(first - buttons.begin()));
}

void ShowroomDecalSelectPopup::showItems() {
	std::vector<ShowroomChoice> choices =
	    collection().choices(static_cast<ShowroomCategoryType>(m_categories->currentTab()));
	// Stable, so both groups keep the settings' order: locked A, open B, locked C, open D become
	// B, D, A, C.
	std::ranges::stable_partition(choices,
	                              [](const ShowroomChoice& choice) { return unlockableOf(choice).hasUnlocked(); });
	m_grid->show<ShowroomDecalButton>(choices, &ShowroomDecalButton::Setup,
	                                  {this, &ShowroomDecalSelectPopup::selectCallback});
	m_scrollRect->setVerticalPosition(1);
}

void ShowroomDecalSelectPopup::updateAvailability() {
	// Only updates the rows in place. A thing just bought stays where it is until the items are
	// listed again.
	for (const Ref<ShowroomDecalButton>& button : m_grid->rows<ShowroomDecalButton>()) button->updateAvailability();
}

void ShowroomDecalSelectPopup::selectCallback(const ShowroomChoice& choice) {
	Hide();
	m_selectCallback(choice);
}
