#pragma once

#include "frame/screens/Window.h"

// Lets the player choose one of the two minigames, and leads to its scene.
class MinigameSelectPopup : public Window {
public:
	void GoToMatchThreeScene() { goTo("MatchThreeScene", "matchthree"); }
	void GoToMemory() { goTo("MemoryGameScene", "memory"); }

private:
	void goTo(const std::string& scene, const std::string& minigame);

	FIELDS(MinigameSelectPopup)
	OPERATIONS(MinigameSelectPopup, GoToMatchThreeScene, GoToMemory)
};
