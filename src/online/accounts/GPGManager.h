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
	// Signs in to the backend too, where the player is signed in here.
	static void createSocialUser();

	// After a sign-in that failed or was declined, the next start doesn't try by itself.
	static bool staysSignedOut();
	// From the next start on.
	static void signOut();
	static void setSignedOut(bool isSignedOut);
};
