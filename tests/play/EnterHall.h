#pragma once

#include "core/Player.h"
#include "tests/play/Play.h"

// Opens the hall for a player whose lessons are over, and waits until the quest board is filled.
inline void enterHallAfterLessons(Play& play) {
	play.open("Game");
	play.wait(1.2);
}

// The same for a player who has the level with which its last buttons come.
inline void enterHallWithAllButtons(Play& play) {
	play.open("Game");
	Player::instance().garrison.overwriteLevel(4);
	enterHallAfterLessons(play);
}

// Opens the hall as the tutorial's player sees it, but with no mission to lead them and no gate to hold them.
inline void enterHallDuringLessons(Play& play) {
	play.open("Game");
	Player& player = Player::instance();
	player.tutManager.m_isTutorial = true;
	player.m_shownStartPopups = false;
	play.open("Game");
	play.wait(0.2);
}
