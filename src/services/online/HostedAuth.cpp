/*
 * Trades a provider's proof for a user with an id token, and sends calls with that token. The
 * proof can be a code from GameServices, which is also how send renews a refused token. Account
 * and user may change during a wait, so both are compared afterwards.
 */
#include "services/online/HostedAuth.h"

#include "services/online/GameServices.h"
#include "services/online/RequestNumber.h"

HostedAuth& HostedAuth::instance() {
	static HostedAuth instance;
	return instance;
}

Task HostedAuth::signIn(Credential credential, bool& isSignedIn) {
	ServerCall call = ServerCall::postForm(
	    "/auth/token", {{"provider", credential.provider}, {"token", credential.token}, {"nonce", credential.nonce}});
	call.setNumber(RequestNumber::next()); // the server takes the credential only once
	Log::info("[ZFL] Setting up Firebase token for server save system...");
	const std::string account = GameServices::instance().accountId();
	co_await call.answered();
	// Compared before the answer is read, so that the user of an account that was left meanwhile
	// isn't taken over.
	if (account != GameServices::instance().accountId()) call.refuse("another account has signed in meanwhile");
	const auto user = call.read<User>();
	isSignedIn = user && ServerCall::isToken(user->uid) && ServerCall::isToken(user->idToken);
	if (!isSignedIn) {
		co_return Log::warning("SignInWithCredentialAsync encountered an error (will try to handle this): ",
		                       call.error());
	}
	Log::info("[ZFL] User signed in successfully");
	Log::info("[ZFL] Firebase token obtained for server save (length: ", user->idToken.size(), ')');
	// A renewed token for the same uid is stored without raising OnUserChanged.
	if (std::exchange(m_user, *user).uid == user->uid) co_return;
	Log::info("[ZFL] --------------ZevrinFirebaseLogin AuthStateChanged Signed in");
	OnUserChanged();
}

Task HostedAuth::signInWithGameServices(bool& isSignedIn) {
	Log::info("[ZFL] ZevrinFirebaseLogin LoginWithGPG");
	Credential credential{"games"};
	isSignedIn = false;
	co_await GameServices::instance().requestAuthCode(credential.token);
	// An empty code means that none could be had, and isSignedIn stays false.
	if (!credential.token.empty()) co_await signIn(credential, isSignedIn);
}

void HostedAuth::signOut() {
	if (std::exchange(m_user, {}).uid.empty()) return;
	Log::info("[ZFL] --------------ZevrinFirebaseLogin AuthStateChanged Signed out");
}

Task HostedAuth::send(ServerCall& call) {
	const std::string sender = m_user.uid;
	if (sender.empty()) co_return call.refuse("Firebase ID token not set");
	call.authorize(m_user.idToken);
	co_await call.answered();
	// One renewal for each call: a second refusal is left in the call for the caller to see.
	if (call.isUnauthorized() && m_user.uid == sender) {
		bool isRenewed = false;
		co_await signInWithGameServices(isRenewed);
		if (!isRenewed) co_return Log::warning("[ZFL] Failed to get Firebase token for server save: ", call.error());
		call.authorize(m_user.idToken);
		// The renewal can bring in another user, in which case the call isn't sent again and is
		// refused below.
		if (m_user.uid == sender) co_await call.answered();
	}
	if (m_user.uid != sender) call.refuse("another user has signed in meanwhile");
}
