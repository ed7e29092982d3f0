/*
 * Passes a tap up to the MenuTabManager above as an index, and the manager answers by calling
 * SelectTab on the tabs below it.
 */
#include "frame/menus/MenuTab.h"

#include "engine/scene/Object.h"
#include "frame/menus/Menu.h"
#include "frame/menus/MenuTabManager.h"

LISTED(MenuTab)

void MenuTab::Click() {
	const Ref<MenuTabManager> tabs = object()->findAbove<MenuTabManager>();
	tabs->TabButtonClicked(tabs->indexOf(this));
}

void MenuTab::SelectTab(bool select) {
	m_image->setSprite(select ? m_selectedSprite : m_normSprite);
	// A tab without a page only changes its picture.
	if (!m_page) return;
	if (select) {
		m_page->Show();
	} else {
		m_page->Hide();
	}
}
