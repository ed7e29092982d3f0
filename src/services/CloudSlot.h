#pragma once

#include <optional>
#include <string>

// The one place outside this machine that holds a copy of the player's game. Here it is a folder beside the game's
// own data, which players can have synchronised.
class CloudSlot {
public:
	// What fails is logged.
	static bool write(const std::string& document);
	static std::optional<std::string> read();
};
