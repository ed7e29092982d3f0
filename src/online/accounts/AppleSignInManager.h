#pragma once

#include "engine/base/Event.h"
#include "services/online/AppleSignIn.h"

// Sign in with Apple, on a platform that has it.
class AppleSignInManager {
public:
	static AppleSignInManager& instance();

	// Null on desktops.
	AppleSignIn* m_siwa = nullptr;

	// In this run.
	bool isLoggedIn() const { return m_authorized; }
	// Of two callers that wait, only the later one is answered.
	void Login(Action<bool> callback);
	std::string GetAppleIdToken() const;
	// Of the last request: 64 capital hexadecimal digits.
	const std::string& GetNonce() const { return m_nonce; }
	static std::string ComputeSHA256Hash(std::string_view text);

private:
	void OnLogin(const AppleSignIn::Answer& answer);

	bool m_authorized = false;
	std::string m_nonce;
	Action<bool> m_loginCallback;
};
