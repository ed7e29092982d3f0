/*
 * Pairs a menu with its pages, where each page carries the Tabs value that it is chosen by.
 */
#pragma once

#include "engine/data/Enum.h"
#include "frame/menus/Menu.h"

// Named ahead because the menu refers to its pages, while a page needs the menu's Tabs and so must
// be defined after it.
class AllianceTab;

// The pages of an alliance, of which one is shown.
class AllianceTabMenu : public Component {
public:
	CLASS_ENUM(Tabs, RECOMMENDED, CREATE, SEARCH)

	void ShowTab(Tabs tab);
	void HideAll();

private:
	std::vector<Ref<AllianceTab>> m_menues;

	FIELDS(AllianceTabMenu, m_menues)
	OPERATIONS(AllianceTabMenu, ShowTab, HideAll)
};

class AllianceTab : public Menu {
public:
	AllianceTabMenu::Tabs m_tabType = AllianceTabMenu::Tabs::RECOMMENDED;

	FIELDS(AllianceTab, m_tabType)
};
