#pragma once

#include "engine/interface/RectGraphic.h"

// Draws nothing, but takes the taps on its rectangle.
class Touchable : public RectGraphic {
public:
	Touchable() : RectGraphic(true) {}
	void draw(Batcher&) override {}

	FIELDS(Touchable)
};
