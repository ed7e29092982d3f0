#pragma once

#include "engine/scene/Component.h"

// The main hall. While the player is there, buffs run out and the stations' clocks tick.
class MainHall : public Component {
private:
	void started() override;

	FIELDS(MainHall)
};
