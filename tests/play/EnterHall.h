#pragma once

#include "core/Player.h"
#include "tests/play/Play.h"

// Opens the hall for a player whose lessons are over, and waits until the quest board is filled.
inline void enterHallAfterLessons(Play& play) {
	play.open("Game");
	play.wait(1.2);
}
