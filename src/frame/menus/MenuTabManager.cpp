/*
 * Keeps one tab selected among those found below its object. Taps and steps both end in ShowTab,
 * which switches the tabs and then tells the listeners of OnTabShown. The tabs are looked up anew
 * on each call, so an index only holds while their order stays the same.
 */
#include "frame/menus/MenuTabManager.h"

#include "engine/scene/Object.h"
#include "frame/menus/MenuTab.h"
#include "frame/sound/SoundManager.h"

#include <algorithm>

LISTED(MenuTabManager)

void MenuTabManager::ShowTab(int tabIndex) {
	// An index out of range throws here, before anything has changed.
	const Ref<MenuTab> wanted = tabs().at(tabIndex);
	m_currentTab = tabIndex;
	for (const Ref<MenuTab>& tab : tabs()) {
		// The others go first, so a page that two tabs share ends up shown.
		if (tab != wanted) tab->SelectTab(false);
	}
	wanted->SelectTab(true);
	OnTabShown(tabIndex);
}

void MenuTabManager::TabButtonClicked(int tabIndex) {
	ShowTab(tabIndex);
	SoundManager::instance().Play(m_clickSound);
}

void MenuTabManager::Step(int direction) {
	const std::vector<Ref<MenuTab>> all = tabs();
	const int count = static_cast<int>(all.size());
	for (int steps = 1; steps < count; ++steps) {
		// Adding count keeps the sum from going negative: from tab 0 of 4, one step back gives (0
		// + 4 - 1) % 4 = 3.
		const int index = (m_currentTab + count + steps * direction) % count;
		if (all[index]->object()->shown()) return TabButtonClicked(index);
	}
}

void MenuTabManager::HideAll() {
	m_currentTab = -1;
	for (const Ref<MenuTab>& tab : tabs()) tab->SelectTab(false);
}

int MenuTabManager::indexOf(Ref<MenuTab> tab) const {
	const std::vector<Ref<MenuTab>> all = tabs();
	// A tab that isn't below this object gives the number of tabs, which ShowTab rejects.
	return static_cast<int>(std::ranges::find(all, tab) - all.begin());
}

std::vector<Ref<MenuTab>> MenuTabManager::tabs() const { return object()->findAllBelow<MenuTab>(); }
