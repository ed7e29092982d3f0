#pragma once

#include "engine/scene/Component.h"

class Graphic;
class Surroundings;

// A component that takes part in drawing: it can be seen, or changes how what lies below its object is seen.
class Visual : public Component {
public:
	// Called in each frame before the object's graphics and all below it are placed in the drawing order.
	virtual void surround(Surroundings& /*surroundings*/) {}

	Visual* visual() final { return this; }
	// Itself, when it can be seen.
	virtual Graphic* graphic() { return nullptr; }
};
