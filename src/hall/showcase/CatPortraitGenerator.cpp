/*
 * Leaves the loading of the portrait to the database and keeps hold of the running task.
 */
#include "hall/showcase/CatPortraitGenerator.h"

#include "heroes/CatTypeDatabase.h"
#include "heroes/popups/CatPopup.h"

LISTED(CatPortraitGenerator)

void CatPortraitGenerator::started() {
	if (m_assignAtStart) AssignPortrait();
}

void CatPortraitGenerator::AssignPortrait(const std::string& catTypeID) {
	// Otherwise an earlier load could finish later and cover the newer portrait.
	if (m_loading) m_loading->stop();
	m_loading = CatTypeDatabase::instance().AssignPortrait(catTypeID, m_portraitImage);
}

void CatPortraitGenerator::ShowCatPopup() { lazy<CatPopup>()->ShowFromCatTypeId(m_catID, false); }
