/*
 * Gets an Apple sign-in from the platform and keeps its outcome: the user's id in the ordinary
 * preferences, the token among the secrets, the nonce in memory. Login stores the callback and
 * sends the request; OnLogin takes the answer later, writes it down and only then calls back.
 */
#include "online/accounts/AppleSignInManager.h"

#include "engine/base/Sha256.h"
#include "engine/data/Preferences.h"

#include <random>

namespace {
constexpr const char* appleTokenKey = "AppleIDToken";
}

AppleSignInManager& AppleSignInManager::instance() {
	static AppleSignInManager instance;
	return instance;
}

void AppleSignInManager::Login(Action<bool> callback) {
	if (!m_siwa) return callback(false);
	m_loginCallback = std::move(callback);
	std::random_device chance; // the game's own could be foretold
	m_nonce = ComputeSHA256Hash(joined(chance(), chance(), chance(), chance()));
	// Apple gets the hash of m_nonce, while GetNonce gives m_nonce itself, so that whoever checks
	// the token can hash the one and compare.
	m_siwa->request(sha256(m_nonce), [this](const AppleSignIn::Answer& answer) { OnLogin(answer); });
}

void AppleSignInManager::OnLogin(const AppleSignIn::Answer& answer) {
	m_authorized = answer.error.empty();
	if (!m_authorized) Log::warning("AppleSignInManager.OnLogin Errors occurred: ", answer.error);
	// An error writes empty texts over an earlier id and token.
	Preferences::instance().set("AppleID", m_authorized ? answer.userId : "");
	Preferences::secrets().set(appleTokenKey, m_authorized ? answer.idToken : "");
	Preferences::secrets().flush();
	// The member is emptied before the call, so a callback that calls Login again doesn't lose its
	// new one.
	std::exchange(m_loginCallback, {})(m_authorized);
}

std::string AppleSignInManager::GetAppleIdToken() const { return Preferences::secrets().text(appleTokenKey); }

std::string AppleSignInManager::ComputeSHA256Hash(std::string_view text) {
	std::string hash = sha256(text);
	for (char& digit : hash) digit = static_cast<char>(std::toupper(digit));
	return hash;
}
