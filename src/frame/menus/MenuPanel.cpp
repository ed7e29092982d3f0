/*
 * Both overloads open the window through Window::Show first and choose a tab afterwards.
 */
#include "frame/menus/MenuPanel.h"

LISTED(MenuPanel)

void MenuPanel::Show(bool showTab) {
	Window::Show();
	if (showTab) m_tabs->ShowTab(0);
}

void MenuPanel::Show(int tabIndex) {
	// False, so that the first page isn't shown just before the wanted one.
	Show(false);
	m_tabs->ShowTab(tabIndex);
}
