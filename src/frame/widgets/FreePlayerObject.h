#pragma once

#include "engine/scene/Component.h"

// Shows its object only to players who have never bought anything.
class FreePlayerObject : public Component {
	void started() override;

	FIELDS(FreePlayerObject)
};
