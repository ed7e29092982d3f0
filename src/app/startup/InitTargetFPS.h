#pragma once

#include "engine/scene/Component.h"

// Has a scene run at the pace that the player chose.
class InitTargetFPS : public Component {
public:
	static void Apply();

private:
	void started() override { Apply(); }

	FIELDS(InitTargetFPS)
};
