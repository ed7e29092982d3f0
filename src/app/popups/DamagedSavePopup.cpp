#include "app/popups/DamagedSavePopup.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"

LISTED(DamagedSavePopup)

void DamagedSavePopup::Tell(const SavedGame::Damage& damage) {
	using enum SavedGame::Damage::Outcome;
	const char* const textId = damage.outcome == Older      ? "save_damaged_older"
	                           : damage.outcome == Repaired ? "save_damaged_repaired"
	                                                        : "save_damaged_lost";
	Show(filled(ReadXML::getString(ReadXML::Splashscreen, textId), damage.keptFile));
}

void DamagedSavePopup::Hide() {
	Window::Hide();
	SavedGame::damageWasTold();
}
