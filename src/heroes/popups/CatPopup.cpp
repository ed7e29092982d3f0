/*
 * Opens a window on one hero. The three ways in add what the caller left out, from id to type to
 * sprite pack, and end in ShowFromPackID().
 */
#include "heroes/popups/CatPopup.h"

#include "heroes/CatTypeDatabase.h"
#include "heroes/popups/LookDisplay.h"

LISTED(CatPopup)

void CatPopup::ShowFromCatTypeId(const std::string& catTypeId, bool isFaded) {
	CatTypeDatabase& database = CatTypeDatabase::instance();
	if (database.knows(catTypeId)) ShowFromCatType(database.getCatType(catTypeId), isFaded);
}

void CatPopup::ShowFromCatType(Ref<CatType> type, bool isFaded) {
	// Without a pack given, the hero wears the outfit of its current evolution.
	ShowFromPackID(type, type->GetCurrentEvolutionOutfit()->spritePackID, isFaded);
}

void CatPopup::ShowFromPackID(Ref<CatType> type, const std::string& packID, bool isFaded) {
	Show();
	m_catName->setText(type->title());
	m_look->show(*type, packID, isFaded);
}

void CatPopup::closed() {
	if (m_look) m_look->destroyCurrent();
}
