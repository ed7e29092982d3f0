#pragma once

#include "story/dialog/CutsceneLine.h"

// The script of a dialog: its steps in the order in which they are played.
class CutsceneDialog : public Asset {
public:
	CLASS_ENUM(CutsceneSheet, Cutscene, EventCutscene)

	// What is said in one of its steps, in the player's language.
	const std::string& textOf(const CutsceneLine& line) const;

	CutsceneSheet sheet = CutsceneSheet::Cutscene;
	bool keepPreviousSpeaker = false; // it goes on where the dialog before it ended
	std::vector<CutsceneLine> lines;

	FIELDS(CutsceneDialog, sheet, keepPreviousSpeaker, lines)
};
