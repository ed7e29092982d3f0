#pragma once

#include "engine/scene/Component.h"

class MenuTab;

// A page that is shown and hidden as a whole, with the tab that leads to it, if it has one.
class Menu : public Component {
public:
	virtual void Show();
	virtual void Hide();

	// Shows one of several pages and hides the others.
	static void ShowOne(const std::vector<Ref<Menu>>& menus, int index);

protected:
	Ref<Object> m_parent;
	Ref<MenuTab> m_tab;

	FIELDS(Menu, m_parent, m_tab)
	OPERATIONS(Menu, Show, Hide)
};
