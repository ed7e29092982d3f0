#pragma once

#include <functional>
#include <string>

// What the game needs of Sign in with Apple. No desktop has it, so nothing here provides it.
class AppleSignIn {
public:
	struct Answer {
		std::string error; // empty when the player has signed in
		std::string userId, displayName, idToken;
	};

	virtual ~AppleSignIn() = default;
	// The id token is bound to the digest, and so to this request.
	virtual void request(const std::string& nonceDigest, std::function<void(const Answer&)> answered) = 0;
};
