#pragma once

#include "engine/draw/Picture.h"

#include <system_error>

// Keeps pictures in the player's own folder of pictures, each under a name that no file there has.
class SaveTextureToGallery {
public:
	// Tells the player where the picture went, or why it didn't.
	static bool saveScreenshot(const Picture& picture);
	// For any picture that could not be written.
	static void tellFailure(const std::system_error& failure);
};
