#pragma once

#include "engine/scene/Component.h"
#include "frame/sound/Sound.h"

class MenuTab;

// The tabs below its object, of which one is selected and has its page shown. They count from 0 in their order, hidden
// ones too.
//
//	Tabs:
//	  use: TabRow
//	  Heroes: {use: MenuTab, text: Game/menu_heroes, page: Heroes}
//	  Gold: {use: MenuTab, text: Game/menu_gold, page: Gold}
//
// Tabs that only change what one list shows have no pages; their screen listens to OnTabShown.
class MenuTabManager : public Component {
public:
	void ShowTab(int tabIndex);
	// The same with the sound of a tap.
	void TabButtonClicked(int tabIndex);
	// To the next tab that can be seen, or with -1 to the one before, round and round.
	void Step(int direction);
	void HideAll();

	// -1 while none is selected.
	int currentTab() const { return m_currentTab; }
	int indexOf(Ref<MenuTab> tab) const;
	Event<int> OnTabShown;

private:
	std::vector<Ref<MenuTab>> tabs() const;

	Ref<Sound> m_clickSound;
	int m_currentTab = -1;

	FIELDS(MenuTabManager, m_clickSound)
	OPERATIONS(MenuTabManager, ShowTab, TabButtonClicked, Step, HideAll)
};
