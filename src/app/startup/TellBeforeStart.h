#pragma once

#include <string>
#include <system_error>

// Says in a window of the desktop why the game doesn't start, in the player's language. The text is one of the title's,
// with places for up to two values.
void tellBeforeStart(const char* textId, const std::string& first = "", const std::string& second = "");

// The saved game can't be read: says which file and why. False when the player doesn't want to try again.
bool askToReadAgain(const std::string& file, std::error_code reason);
