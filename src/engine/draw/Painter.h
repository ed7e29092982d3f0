#pragma once

#include "engine/draw/Drawing.h"

#include <optional>

class Sprite;

// Paints sprites on several threads: small ones before the frame that first shows them is done, large ones while the
// game goes on.
class Painter {
public:
	// The sprite's drawing, or nothing as long as it isn't painted.
	static std::optional<Picture> paint(Sprite& sprite, const Drawing& drawing, float scale);
	static bool isSmall(const Drawing& drawing, float scale);
	// Paints the small ones that couldn't be had so far. Returns whether there were any.
	static bool paintMissing();
	// For a picture that has to be whole at once.
	static void setWaits(bool waits);
};
