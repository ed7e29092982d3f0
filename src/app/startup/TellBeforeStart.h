#pragma once

// Says in a window of the desktop why the game doesn't start, in the player's language. The text is one of the title's.
void tellBeforeStart(const char* textId);
