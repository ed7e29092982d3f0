#pragma once

#include <string>

// A message in a window of the player's system, for when the game's own screens may be what is broken.
class DefaultAndroidPopup {
public:
	static void infoPopup(const std::string& message);
	// Its only button ends the game.
	static void restartPopup(const std::string& message);
};
