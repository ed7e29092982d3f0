/*
 * Opens a window with the hidden card of a hero, whose id is built with the ending "_epic", and an
 * avatar trying on the part.
 */
#include "avatar/editor/UnlockCatDisplayCase.h"

#include "core/ZevUtil.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/book/CateDexCatCard.h"

LISTED(UnlockCatDisplayCase)

void UnlockCatDisplayCase::Show(CustomizePart part, const std::string& partString, const std::string& catType) {
	Window::Show();
	m_catCard->setHiddenCat(CatTypeDatabase::instance().getCatType(ZevUtil::getStartString(catType) + "_epic"));
	m_playerCat->tryoutPart(part, partString);
}
