/*
 * Looks up a line's text by its id, in the sheet that the dialog names.
 */
#include "story/dialog/CutsceneDialog.h"

#include "core/texts/ReadXML.h"

LISTED(CutsceneDialog)

const std::string& CutsceneDialog::textOf(const CutsceneLine& line) const {
	return ReadXML::getString(sheet == CutsceneSheet::EventCutscene ? ReadXML::EventCutscene : ReadXML::Cutscene,
	                          line.lineString);
}
