#pragma once

#include "frame/menus/MenuTabManager.h"
#include "frame/screens/Window.h"

// A window over the main hall with several pages, each behind a tab.
class MenuPanel : public Window {
public:
	void Show() override { Show(true); }
	// On its first page, or without choosing one. Every way of opening the window comes through here.
	virtual void Show(bool showTab);
	void Show(int tabIndex);

protected:
	Ref<MenuTabManager> m_tabs;

	FIELDS(MenuPanel, m_tabs)
};
