#pragma once

#include "engine/scene/Component.h"

// Hides its object from garrisons below a level.
class LevelGateUI : public Component {
	void started() override;

	int reqLevel = 1;

	FIELDS(LevelGateUI, reqLevel)
};
