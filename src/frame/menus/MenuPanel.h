#pragma once

#include "frame/menus/Menu.h"
#include "frame/popups/HallPopup.h"

// A window over the main hall with several pages, each behind a tab.
class MenuPanel : public HallPopup {
public:
	// On its first page, or on another one.
	void Show() override { Show(0); }
	virtual void Show(int tabIndex);
	void TabClicked(int tabID);

private:
	std::vector<Ref<Menu>> m_menus; // in the order of their tabs
	Ref<Sound> m_tabSound;

	FIELDS(MenuPanel, m_menus, m_tabSound)
	OPERATIONS(MenuPanel, TabClicked)
};
