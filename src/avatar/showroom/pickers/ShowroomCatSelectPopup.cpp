/*
 * Lists the roster's heroes by name and hands the chosen one to the callback. Opening and typing
 * both go through filterCats(), which refills the rows, and a click on a row ends in SelectItem().
 */
#include "avatar/showroom/pickers/ShowroomCatSelectPopup.h"

#include "core/Player.h"
#include "engine/base/Unicode.h"
#include "heroes/CatTypeDatabase.h"

LISTED(ShowroomCatSelectPopup)
LISTED(ShowroomCatSelectPopupButton)

void ShowroomCatSelectPopup::Show(Action<Ref<CatData>> selectCallback) {
	Window::Show();
	m_selectCallback = std::move(selectCallback);
	m_searchField->clear();
	filterCats("");
}

void ShowroomCatSelectPopup::filterCats(const std::string& filter) {
	// Filter and names go through the same conversion, so they compare alike. An empty filter is
	// found in every name and lists all heroes.
	const std::string sought = Unicode::searchable(filter);
	std::vector<Ref<CatData>> found;
	for (const Ref<CatData>& hero : Player::instance().cats.getAllCats())
		if (Unicode::searchable(hero->Name()).find(sought) != std::string::npos) found.push_back(hero);
	m_catButtons->show<ShowroomCatSelectPopupButton>(found, &ShowroomCatSelectPopupButton::init,
	                                                 {this, &ShowroomCatSelectPopup::SelectItem});
	// The page open before may not exist in a shorter list.
	m_catButtons->setPage(0);
	m_nobody->setActive(found.empty());
}

void ShowroomCatSelectPopup::SelectItem(Ref<CatData> hero) {
	Hide();
	m_selectCallback(hero);
}

// The portrait of the hero who was here before must not arrive afterwards.
void ShowroomCatSelectPopupButton::init(Ref<CatData> hero) {
	if (m_loading) m_loading->stop();
	m_nameText->setText(hero->Name());
	m_loading = CatTypeDatabase::instance().AssignPortrait(hero->getOutfit(), m_portraitImage);
}
