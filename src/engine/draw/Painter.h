#pragma once

#include "engine/draw/Drawing.h"

#include <optional>

class Sprite;

// Paints sprites on several threads while the game goes on. A frame waits for small ones; for large ones there is a
// coarse stand-in.
class Painter {
public:
	// The sprite's drawing, or nothing as long as it isn't painted.
	static std::optional<Picture> paint(Sprite& sprite, const Drawing& drawing, float scale);
	static bool isSmall(const Drawing& drawing, float scale);
	// How many small ones aren't done yet.
	static int missing();
	// Waits for the small ones that this frame has asked for. Whether it lacked any, even if they are done by now.
	static bool finish();
	// For a picture that has to be whole at once.
	static void setWaits(bool waits);
	static bool waits();
};
