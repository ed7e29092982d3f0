/*
 * Signs the player in to HostedAuth with the proof of a GameServices or an Apple account. Neither
 * way works before InitFirebase. The instance also has to exist before GameServices asks for a
 * password, because it opens the window for that.
 */
#include "online/accounts/ZevrinFirebaseManager.h"

#include "engine/data/Preferences.h"
#include "online/accounts/AppleSignInManager.h"
#include "online/accounts/GPGManager.h"
#include "online/accounts/SignInSheet.h"
#include "services/online/HostedAuth.h"

LISTED(ZevrinFirebaseManager)

void ZevrinFirebaseManager::created() {
	Persistent::created();
	Log::info("[ZFL] Setting up Firebase Auth");
	GameServices::instance().OnAsking.add(this, &ZevrinFirebaseManager::askForPassword);
	HostedAuth::instance().OnUserChanged.add(this, &ZevrinFirebaseManager::onSignedIn);
}

void ZevrinFirebaseManager::InitFirebase() {
	m_isInitialized = true;
	// GPGLoginCo gives up while m_isInitialized is false, so a player who signed in earlier is
	// brought to the backend here, after the flag is set.
	GPGManager::createSocialUser();
}

bool ZevrinFirebaseManager::ServicesLoggedIn() {
	return AppleSignInManager::instance().isLoggedIn() || GPGManager::IsLoggedIn();
}

Task ZevrinFirebaseManager::GPGLoginCo() {
	if (!m_isInitialized || !GPGManager::IsLoggedIn()) co_return;
	// Sign-ins go one after another. The ids are compared only after the wait, so a second call
	// for the same account finds the first one's success and leaves.
	co_await until([this] { return !m_isLoggingIn; });
	if (HostedAuth::instance().userId() == GameServices::instance().accountId()) co_return;
	HostedAuth::instance().signOut(); // whoever was here before, and must not get this player's game
	m_isLoggingIn = true;
	Log::info("ZevrinFirebaseManager GPGLoginCo logging in");
	Log::info("ZevrinFirebaseManager wait for firebase init");
	bool isSignedIn = false;
	Log::info("ZevrinFirebaseManager login GPGLoginCo");
	co_await HostedAuth::instance().signInWithGameServices(isSignedIn);
	// Cleared after a failure too, or later calls would wait forever.
	m_isLoggingIn = false;
	Log::info("GPGManager.cs createSocialUser() result: ", isSignedIn);
}

Task ZevrinFirebaseManager::IOSLoginCo(Action<bool> callback) {
	const AppleSignInManager& apple = AppleSignInManager::instance();
	if (!m_isInitialized || !apple.isLoggedIn()) co_return callback(false);
	// Whoever is signed in to the backend already stays so, and the callback hears true without a
	// request.
	bool isSignedIn = !HostedAuth::instance().userId().empty();
	const HostedAuth::Credential credential{"apple.com", apple.GetAppleIdToken(), apple.GetNonce()};
	if (!isSignedIn) co_await HostedAuth::instance().signIn(credential, isSignedIn);
	callback(isSignedIn);
}

// Runs at every OnUserChanged, so the preferences follow whatever id the backend has at that
// moment.
void ZevrinFirebaseManager::onSignedIn() { Preferences::instance().set("firebaseId", HostedAuth::instance().userId()); }

void ZevrinFirebaseManager::askForPassword() { lazy<SignInSheet>()->Show(); }
