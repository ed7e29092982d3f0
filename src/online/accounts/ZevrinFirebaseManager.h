#pragma once

#include "engine/scene/Persistent.h"

// The backend for uploads and the chat: starts it, and signs the player in to it with the proof of another account.
class ZevrinFirebaseManager : public Persistent<ZevrinFirebaseManager> {
public:
	// Once the player has agreed. A build without a backend never calls it, and then no sign-in works.
	void InitFirebase();

	// Whether there is an account to sign in with.
	static bool ServicesLoggedIn();
	// Does nothing where that user is signed in to the backend already.
	void GPGLogin() { start(GPGLoginCo()); }
	// The callback hears whether the player is signed in to the backend.
	void IOSLogin(Action<bool> callback) { start(IOSLoginCo(std::move(callback))); }

private:
	void created() override;
	Task GPGLoginCo();
	Task IOSLoginCo(Action<bool> callback);
	void onSignedIn();
	void askForPassword();

	bool m_isInitialized = false;
	bool m_isLoggingIn = false;

	FIELDS(ZevrinFirebaseManager)
};
