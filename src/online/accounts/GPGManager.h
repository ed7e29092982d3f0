#pragma once

#include "engine/base/Event.h"

// Signs the player in to the game's services, and from there to the backend.
class GPGManager {
public:
	static bool IsLoggedIn();
	// Asks for name and password where the server needs them.
	static void initGPG(Action<bool> callback = {});
	// The same, with a message when it fails; the callback only hears of success.
	static void signInOrTell(Action<> callback = {});
	// For the player, after a sign-in that failed. The other text is for one who has only declined.
	static const std::string& whyNotSignedIn(const char* declinedId);
	// Signs in to the backend too, where the player is signed in here.
	static void createSocialUser();

	// Once the player has declined or signed out, the next start doesn't try by itself. It does after a server that was
	// away, or the garrison would have no copies from then on.
	static bool staysSignedOut();
	// From the backend too.
	static void signOut();
	static void setSignedOut(bool isSignedOut);
};
