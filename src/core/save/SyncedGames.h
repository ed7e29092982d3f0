#pragma once

#include "core/save/KeptGames.h"

#include <set>
#include <string>
#include <vector>

// The games that a sync tool brings from the player's other computers: in the saved one's place or, where both had
// changed, beside it under a name that tells of the conflict. Some day the tool deletes those.
class SyncedGames {
public:
	// Looks at what has come since the last time. The played game makes way for a later one, and conflicts go among the
	// KeptGames. The player is told of those that have something new.
	void takeIn();
	// True when the played game was only left open, and makes way for this later state: from now on that is the saved
	// one, and Player::canSave() is false until it has been loaded.
	static bool goOnWith(const std::string& document, const ServerSaveData& state);

private:
	std::vector<KeptGames::Game> findNew();

	std::set<std::string> m_seen; // the files' identities
};
