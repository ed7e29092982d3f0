#pragma once

#include "engine/scene/Task.h"

#include <string>

// Tells the player when there is a newer version of the game. Desktops have no store that would know: the number of the
// newest one lies on the game's web server.
class AppStorefrontUpdateChecker {
public:
	static Task CheckForUpdate(std::string address, double timeoutSeconds);

	static inline bool CheckingForUpdates = false;
	static void ResetFlags() { CheckingForUpdates = false; }
};
