#pragma once

#include "core/save/ServerSaveData.h"

#include <filesystem>
#include <vector>

// The games that had to make way for another one, on this computer or on the server, each in a file of its own. Of each
// garrison stay the latest one, and those that have come furthest. From the sixth on a game is deleted, but only an
// earlier state of one that stays.
class KeptGames {
public:
	struct Game {
		std::filesystem::path file;
		std::string document;
		ServerSaveData state;
	};

	// Returns once the game is safe on the disk. False when that fails, and then nothing may take its place.
	static bool keep(const std::string& document);
	// The latest first, and after them those that lie there under other names: damaged files that can be read after
	// all, or a sync tool's copies. What can't be read is passed over, but stays: a newer version may have written it.
	static std::vector<Game> all();
	// Deletes what the game that was kept as this file makes needless. False when another one goes on from it.
	static bool makeRoom(const std::filesystem::path& latestFile);
	// Whether one of them has all that was done in this one.
	static bool include(const ServerSaveData& game);
	// The document, or the state in which its garrison was left here after going on from it.
	static std::string latestStateOf(const std::string& document);
};
