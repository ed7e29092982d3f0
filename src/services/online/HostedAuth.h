#pragma once

#include "engine/base/Event.h"
#include "services/online/ServerCall.h"

// The user under whom uploads and the chat are kept. Its id token lasts an hour, is renewed when the server refuses it,
// and is written nowhere.
class HostedAuth {
public:
	// What a provider gave as proof of who the player is.
	struct Credential {
		std::string provider, token, nonce;
	};
	static HostedAuth& instance();

	// Empty while nobody is signed in.
	const std::string& userId() const { return m_user.uid; }
	Event<> OnUserChanged;

	Task signIn(Credential credential, bool& isSignedIn);
	// With the account of the game's services.
	Task signInWithGameServices(bool& isSignedIn);
	void signOut();
	// Sends a call in the user's name. As with GameServices, its answer is for nobody else.
	Task send(ServerCall& call);

private:
	struct User {
		std::string uid, idToken;

		FIELDS(User, uid, idToken)
	};

	User m_user;
};
