#pragma once

#include "core/save/KeptGames.h"

#include <set>
#include <string>
#include <vector>

// The games that a sync tool brings from the player's other computers: in the saved one's place or, where both had
// changed, beside it under a name that tells of the conflict. Some day the tool deletes those.
class SyncedGames {
public:
	// Looks at what has come since the last time. Conflicts go among the KeptGames, and the player is told of those
	// that have something new. True when the played game was only left open, and makes way for a later one: from now on
	// that is the saved one, and nothing more is saved until it has been loaded.
	bool takeIn();

private:
	std::vector<KeptGames::Game> findNew();

	std::set<std::string> m_seen; // the files' identities
};
