#pragma once

#include <string>

// Says in a window of the desktop why the game doesn't start, in the player's language. The text is one of the title's,
// with places for up to two values.
void tellBeforeStart(const char* textId, const std::string& first = "", const std::string& second = "");
