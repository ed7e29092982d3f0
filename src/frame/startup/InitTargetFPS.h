#pragma once

#include "engine/scene/Component.h"

// Has a scene run at the pace that the player chose.
class InitTargetFPS : public Component {
	void started() override;

	FIELDS(InitTargetFPS)
};
