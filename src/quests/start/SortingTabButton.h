#pragma once

#include "engine/assets/TextId.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"

// A skill or a trait to which a list of heroes can be narrowed; the empty id stands for all heroes.
struct SortingChoice {
	std::string id;
	Ref<Sprite> sprite;
	std::string name;
	bool isOpen = true; // somebody has it
};

// Shows one such choice on a button.
class CatSelectSortingButton : public Component {
public:
	void init(const SortingChoice& choice);

private:
	Ref<Image> m_image;
	Ref<Label> m_name;

	FIELDS(CatSelectSortingButton, m_image, m_name)
};

// All choices of one kind, of which the player picks one.
class SortingList : public Window {
public:
	using Window::Show;
	void Show(const std::string& title, const std::vector<SortingChoice>& choices, Action<std::string> chosen);

private:
	void clicked(SortingChoice choice);

	Ref<Label> m_title;
	Ref<RowList> m_buttons;

	Action<std::string> m_chosen;

	FIELDS(SortingList, m_title, m_buttons)
};

// Shows the choice that holds, and opens the list of the others.
class SortingTabButton : public Component {
public:
	// The button puts the choice of all heroes before the others.
	void init(std::vector<SortingChoice> choices, const std::string& current, Action<std::string> chosen);
	void Show();

private:
	Ref<CatSelectSortingButton> m_current;
	Lazy<SortingList> m_list;
	TextId m_title, m_allText;
	Ref<Sprite> m_allSprite;

	std::vector<SortingChoice> m_choices;
	Action<std::string> m_chosen;

	FIELDS(SortingTabButton, m_current, m_list, m_title, m_allText, m_allSprite)
	OPERATIONS(SortingTabButton, Show)
};
