#pragma once

#include "engine/scene/Persistent.h"

// Hands the player's record to the controllers of the three kinds of missions, and after it every record that takes
// its place.
class MissionControllers : public Persistent<MissionControllers> {
public:
	void followPlayer();
	// For a record that isn't ready when it is loaded; followPlayer takes it up.
	void letGo();

private:
	void bindToPlayer();

	FIELDS(MissionControllers)
};
