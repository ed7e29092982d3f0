#pragma once

#include <string>

// Puts a saved game from elsewhere in the place of the player's own, which is kept. On the title it is simply the
// player from then on; anywhere else the game begins anew with it. False, with nothing changed, for what is no whole
// game, and when the player's own can't be kept; the player is told.
//
// Either way the game that goes on remembers which one it was preferred to, so that nobody is asked again.
bool installGame(const std::string& document);

// The other way round: keeps a copy whose place on the server the player's own game is about to take. Before that, and
// not at all when this is false; the player is told.
bool keepDeclinedCopy(const std::string& document);
