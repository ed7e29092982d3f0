#pragma once

#include <memory>
#include <string>

class Player;

// The player as text, and the way back. Impossible values are mended on every way back.
class SaveDocument {
public:
	// A member that can't be written is reported and left out; the rest is written all the same.
	static std::string write(const Player& player);
	// The line of that text, or lines, that hold the history.
	static std::string history(const Player& player);

	// Null unless the document is a whole game and every value in it can be read. Only such a one may replace a game.
	static std::unique_ptr<Player> readWhole(std::string document);
	// Cuts out of the document what can't be read, and reads the rest. Null when that doesn't help.
	static std::unique_ptr<Player> repair(std::string& document);
	// The same, but null also when what is left has nothing of a game, like a server's error message.
	static std::unique_ptr<Player> rescue(std::string document);
};
