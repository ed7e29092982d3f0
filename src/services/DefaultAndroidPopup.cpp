/*
 * Both popups are dialogs of the platform with a single button.
 */
#include "services/DefaultAndroidPopup.h"

#include "engine/application/Platform.h"

#include <cstdlib>

void DefaultAndroidPopup::infoPopup(const std::string& message) { Platform::showDialog(message, "Ok", true); }

void DefaultAndroidPopup::restartPopup(const std::string& message) {
	// _Exit ends the process without running destructors or atexit handlers.
	Platform::showDialog(message, "Restart", false, [] { std::_Exit(EXIT_FAILURE); });
}
