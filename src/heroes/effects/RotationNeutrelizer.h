#pragma once

#include "engine/scene/Component.h"

// Keeps its object upright however those above it turn, as a balloon does.
class RotationNeutrelizer : public Component {
	void lateUpdate() override;

	FIELDS(RotationNeutrelizer)
};
