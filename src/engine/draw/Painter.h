#pragma once

#include "engine/draw/Drawing.h"

#include <optional>

class Sprite;

// Draws the large sprites on other threads, so that no frame waits for them.
class Painter {
public:
	// The sprite's drawing, or nothing as long as it is under way.
	static std::optional<Picture> paint(Sprite& sprite, const Drawing& drawing, float scale);
	// For a picture that has to be whole at once.
	static void setWaits(bool waits);
};
