#pragma once

#include "frame/screens/Window.h"

// Lets the player choose one of the two minigames, and leads to its scene.
class MinigameSelectPopup : public Window {
public:
	using Window::Show;
	// Whoever has something to settle before the scene is left, as a battle has, hears of the choice first.
	void Show(Action<> beforeLeaving);

	void GoToMatchThreeScene() { goTo("MatchThreeScene", "matchthree"); }
	void GoToMemory() { goTo("MemoryGameScene", "memory"); }

private:
	void goTo(const std::string& scene, const std::string& minigame);

	Action<> m_beforeLeaving;

	FIELDS(MinigameSelectPopup)
	OPERATIONS(MinigameSelectPopup, GoToMatchThreeScene, GoToMemory)
};
