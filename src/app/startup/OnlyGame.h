#pragma once

// Two games that run with one data folder would save over each other, so only the first may run.
class OnlyGame {
public:
	// False, once the player has been told why, when another game is running, the folder is closed to this player, or
	// the saved game can't be read. Nothing is written then.
	static bool claim();
};
