#include "frame/menus/Menu.h"

#include "engine/scene/Object.h"
#include "frame/menus/MenuTab.h"

LISTED(Menu)

void Menu::Show() {
	m_parent->setActive(true);
	if (m_tab) m_tab->SelectTab(true);
}

void Menu::Hide() {
	m_parent->setActive(false);
	if (m_tab) m_tab->SelectTab(false);
}

void Menu::ShowOne(const std::vector<Ref<Menu>>& menus, int index) {
	for (const Ref<Menu>& menu : menus) {
		if (menu != menus.at(index)) menu->Hide();
	}
	menus[index]->Show();
}
