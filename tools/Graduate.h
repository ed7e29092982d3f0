#pragma once

#include "core/Player.h"
#include "story/tutorial/PopupTutorialStrings.h"

// Makes a new game that of a player who knows it, for tools and tests: the tutorial is over, every popup tutorial has
// been read, three heroes live in the hall, and the popups at the start of play have had their turn.
inline void graduate(Player& player) {
	player.tutManager.m_isTutorial = false;
	for (const char* lesson : PopupTutorialStrings::all) player.tutManager.AddCompletedPopupTutorial(lesson);
	if (player.cats.getAllCatsIDs().empty()) player.cats.addFirstHeroes();
	player.m_clearedAllGuildNotifs = true;
	player.m_shownStartPopups = true;
	player.m_freeGemPromptTime = DateTime::max(); // or the quest board would remind of them
}
