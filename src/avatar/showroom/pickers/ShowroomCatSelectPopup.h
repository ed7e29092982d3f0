#pragma once

#include "engine/interface/Label.h"
#include "engine/interface/TextField.h"
#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"
#include "heroes/CatData.h"

// Chooses any hero of the roster, whatever it is doing, from pages that a search narrows.
class ShowroomCatSelectPopup : public Window {
public:
	using Window::Show;
	// The callback hears of the hero once the window has closed, and not at all when none was chosen.
	void Show(Action<Ref<CatData>> selectCallback);
	// Lists those whose name holds the text, in capitals or not.
	void filterCats(const std::string& filter);

private:
	void SelectItem(Ref<CatData> hero);

	Ref<TextField> m_searchField;
	Ref<RowList> m_catButtons;
	Ref<Object> m_nobody;

	Action<Ref<CatData>> m_selectCallback;

	FIELDS(ShowroomCatSelectPopup, m_searchField, m_catButtons, m_nobody)
	OPERATIONS(ShowroomCatSelectPopup, filterCats)
};

// One hero on a page of the picker.
class ShowroomCatSelectPopupButton : public Component {
public:
	void init(Ref<CatData> hero);

private:
	Ref<Label> m_nameText;
	Ref<Image> m_portraitImage;

	Ref<RunningTask> m_loading;

	FIELDS(ShowroomCatSelectPopupButton, m_nameText, m_portraitImage)
};
