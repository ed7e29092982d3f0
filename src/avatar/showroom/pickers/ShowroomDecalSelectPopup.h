#pragma once

#include "avatar/showroom/ShowroomSettings.h"
#include "frame/menus/MenuTabManager.h"
#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"

class CountdownLabel;
class ScrollView;

// Offers stickers, emojis, texts, speakers and backgrounds. A tab is one of the settings' collections, and has a
// button for each category that it holds. What the player may use stands first.
class ShowroomDecalSelectPopup : public Window {
public:
	using Window::Show;
	// The callback hears of the choice once the window has closed, and not at all when nothing was chosen.
	void Show(Action<ShowroomChoice> selectCallback);

private:
	// In the order of the tabs.
	enum class DecalTab { Standard, Text, Premium, Event };

	void created() override;
	const ShowroomItemCollection& collection() const;
	void showCategories();
	void showItems();
	void updateAvailability();
	void selectCallback(const ShowroomChoice& choice);

	Ref<MenuTabManager> m_tabs;
	Ref<MenuTabManager> m_categories; // a tab for each ShowroomCategoryType, in their order
	Ref<RowList> m_grid;
	Ref<ScrollView> m_scrollRect;
	Ref<CountdownLabel> m_eventTimer;

	const ShowroomItemCollection* m_eventCollection = nullptr; // as it was when the window opened
	Action<ShowroomChoice> m_selectCallback;

	FIELDS(ShowroomDecalSelectPopup, m_tabs, m_categories, m_grid, m_scrollRect, m_eventTimer)
};
