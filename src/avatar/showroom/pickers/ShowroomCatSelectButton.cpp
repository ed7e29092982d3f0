/*
 * Runs one hero place: a click selects its figure or opens the picker, whose choice goes to the
 * manager together with this place. refresh() then shows either the add button or the portrait.
 */
#include "avatar/showroom/pickers/ShowroomCatSelectButton.h"

#include "avatar/showroom/ShowroomManager.h"
#include "avatar/showroom/pickers/ShowroomCatSelectPopup.h"
#include "heroes/CatTypeDatabase.h"

LISTED(ShowroomCatSelectButton)

ShowroomManager& ShowroomCatSelectButton::manager() const { return *object()->findAbove<ShowroomManager>(); }

void ShowroomCatSelectButton::onButtonClicked() {
	if (m_showroomObject) return manager().setNewTarget(m_showroomObject);
	lazy<ShowroomCatSelectPopup>()->Show({this, &ShowroomCatSelectButton::selectPopupCallback});
}

void ShowroomCatSelectButton::selectPopupCallback(Ref<CatData> hero) { manager().addCat(*hero, *this); }

void ShowroomCatSelectButton::refresh() {
	m_addCatButton->setActive(isFree());
	m_portraitImage->object()->setActive(!isFree());
	if (isFree()) return;
	const std::string& outfit = m_showroomObject->catData()->getOutfit();
	// exchange hands back the outfit shown before, so the portrait is only loaded when it differs.
	if (std::exchange(m_shownOutfit, outfit) != outfit)
		CatTypeDatabase::instance().AssignPortrait(outfit, m_portraitImage);
}
