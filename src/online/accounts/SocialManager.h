#pragma once

#include "engine/scene/Persistent.h"

// What the rest of the game wants of the account: signing in at the start, and telling the server how far the player
// is.
class SocialManager : public Persistent<SocialManager> {
public:
	void initSocial();
	// From here on levels and new heroes are reported, whoever is the player and whenever they sign in, as soon as the
	// garrison is known to be theirs.
	void listenToEvents();

	static constexpr const char* leaderboard = "garrison_level";

private:
	void ListenToPlayer();
	void reportAll();
	void checkLevelUp();
	void checkCollectedCats();

	bool m_isListening = false;

	FIELDS(SocialManager)
};
