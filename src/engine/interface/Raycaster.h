#pragma once

#include "engine/interface/RectGraphic.h"

#include <vector>

// Lets the pointer reach the graphics of a canvas, or whatever else lies below its object, as long as it is switched
// on. Off, they neither take taps nor cover anything; the nearest one above a graphic decides.
class Raycaster : public Component {
public:
	// All graphics that take taps at a point of the screen, front to back.
	static std::vector<Ref<RectGraphic>> hits(Vec2 screenPoint);

	FIELDS(Raycaster)
};
