#include "frame/menus/MenuPanel.h"

#include "frame/sound/SoundManager.h"

LISTED(MenuPanel)

void MenuPanel::Show(int tabIndex) {
	HallPopup::Show();
	Menu::ShowOne(m_menus, tabIndex);
}

void MenuPanel::TabClicked(int tabID) {
	Menu::ShowOne(m_menus, tabID);
	SoundManager::instance().Play(m_tabSound);
}
