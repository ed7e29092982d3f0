#pragma once

#include "engine/scene/Component.h"

// Brings the game from its title to the hall.
class Loader : public Component {
public:
	// Once; further taps change nothing.
	void PlayGame();

private:
	Task LoadGame();
	Task LoadGameSteps();

	bool hasStartedGame = false;

	FIELDS(Loader)
	OPERATIONS(Loader, PlayGame)
};
