#pragma once

#include <string>
#include <system_error>

// A sentence, in the player's language, for what keeps the game's files from being read or written.
std::string describe(std::error_code trouble);
