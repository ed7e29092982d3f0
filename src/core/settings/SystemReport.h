#pragma once

#include <string>

// What support needs to know of the player's machine and of the game, each on a line of its own.
std::string systemReport();
