/*
 * Tell picks the text for the outcome and fills in the kept file and the recovery button's label;
 * Hide then reports the damage as told.
 */
#include "app/popups/DamagedSavePopup.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"

LISTED(DamagedSavePopup)

void DamagedSavePopup::Tell(const SavedGame::Damage& damage) {
	using enum SavedGame::Damage::Outcome;
	// Whatever is neither Older nor Repaired gets the text for a lost game.
	const char* const textId = damage.outcome == Older      ? "save_damaged_older"
	                           : damage.outcome == Repaired ? "save_damaged_repaired"
	                                                        : "save_damaged_lost";
	// The copies lie behind a button of the title.
	Show(filled(ReadXML::getString(ReadXML::Splashscreen, textId), damage.keptFile,
	            ReadXML::getString(ReadXML::Splashscreen, "menu_cloud_recover")));
}

void DamagedSavePopup::Hide() {
	Window::Hide();
	SavedGame::damageWasTold();
}
