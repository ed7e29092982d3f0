/*
 * Sets the player's flags directly instead of calling EndTutorial, so no analytics event is sent
 * and OnTutorialComplete stays silent.
 */
#include "story/tutorial/Graduate.h"

#include "core/Player.h"
#include "story/tutorial/PopupTutorialStrings.h"

void graduate(Player& player) {
	player.tutManager.m_isTutorial = false;
	for (const char* lesson : PopupTutorialStrings::all) player.tutManager.AddCompletedPopupTutorial(lesson);
	// Heroes that are already there stay as they are.
	if (player.cats.getAllCatsIDs().empty()) player.cats.addFirstHeroes();
	player.m_clearedAllGuildNotifs = true;
	player.m_shownStartPopups = true;
}
