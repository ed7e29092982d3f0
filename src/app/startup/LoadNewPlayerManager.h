#pragma once

#include "engine/scene/Component.h"

// Begins the game anew with a save that has just taken the place of the player's own. It lives in a scene of its own,
// in which no timer of the game runs.
class LoadNewPlayerManager : public Component {
public:
	// Gives the save, once, what a player has who is through the first lessons.
	static inline bool generateNewSave = false;

private:
	void started() override { start(loadSave()); }
	Task loadSave();
	static void AddDefaultValues();

	FIELDS(LoadNewPlayerManager)
};
