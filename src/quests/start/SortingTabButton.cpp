/*
 * Lets the player narrow a list of heroes by one choice. The tab button keeps the choices and the
 * callback, and hands both to the list window whenever it opens. A click there closes the window
 * and passes the chosen id to the callback.
 */
#include "quests/start/SortingTabButton.h"

#include "core/texts/ReadXML.h"
#include "engine/interface/Button.h"
#include "engine/interface/ScrollView.h"
#include "frame/display/SpriteManager.h"

LISTED(CatSelectSortingButton)
LISTED(SortingList)
LISTED(SortingTabButton)

void CatSelectSortingButton::init(const SortingChoice& choice) {
	m_image->setSprite(choice.sprite);
	m_image->setMaterial(SpriteManager::instance().greyUnless(choice.isOpen));
	m_name->setText(choice.name);
	// A choice that isn't open stays visible but grey, and can't be clicked.
	find<Button>()->setInteractable(choice.isOpen);
}

void SortingList::Show(const std::string& title, const std::vector<SortingChoice>& choices,
                       Action<std::string> chosen) {
	Window::Show();
	m_chosen = std::move(chosen);
	m_title->setText(title);
	m_buttons->show<CatSelectSortingButton>(choices, &CatSelectSortingButton::init, {this, &SortingList::clicked});
	m_buttons->object()->findAbove<ScrollView>()->setVerticalPosition(1);
}

void SortingList::clicked(SortingChoice choice) {
	Hide();
	m_chosen(choice.id);
}

void SortingTabButton::init(std::vector<SortingChoice> choices, const std::string& current,
                            Action<std::string> chosen) {
	m_choices = std::move(choices);
	// Added before the search below, so that an empty current id finds it.
	m_choices.insert(m_choices.begin(), {"", m_allSprite, ReadXML::getString(m_allText)});
	m_chosen = std::move(chosen);
	for (const SortingChoice& choice : m_choices) {
		// An id that matches no choice leaves the button as it was.
		if (choice.id == current) m_current->init(choice);
	}
}

void SortingTabButton::Show() { m_list->Show(ReadXML::getString(m_title), m_choices, m_chosen); }
