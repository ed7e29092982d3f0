#pragma once

#include <string>

// The player's document as the preferences keep it: the last one, and the one before it for the day when the last one
// turns out to be damaged.
class SavedGame {
public:
	static bool exists();
	static void store(const std::string& document);

	// Whether the last one still is what was stored.
	static bool isWhole();
	static std::string last();
	static std::string former();

	// Moves the last one to where no later save takes its place, for a person to look at.
	static void putAside();
	// The next start then finds a new game.
	static void forget();
};
