#pragma once

#include "engine/application/Application.h"
#include "engine/scene/Scenes.h"

// Opens a scene, and lets its sprites arrive and the player be saved.
inline void settleIn(Application& game, const char* scene) {
	Scenes::load(scene);
	for (int frame = 0; frame < 15; ++frame) game.frame();
}

// Waits until the frame is drawn.
inline void wholeFrame(Application& game) {
	game.frame();
	game.screen().picture({0, 0, 1, 1});
}
