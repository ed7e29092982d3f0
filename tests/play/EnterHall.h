#pragma once

#include "core/Player.h"
#include "tests/play/Play.h"

// Opens the hall for a player whose lessons are over, and waits until the quest board is filled.
inline void enterHallAfterLessons(Play& play) {
	play.open("Game");
	play.wait(1.2);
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
