/*
 * Runs the sign-in to GameServices and passes a success on to the backend. initGPG is the core,
 * and signInOrTell wraps it with messages for the player. A flag in the preferences remembers that
 * the player wants to stay signed out; a sign-in that works clears it, and signOut sets it.
 */
#include "online/accounts/GPGManager.h"

#include "core/scenes/CoroutineManager.h"
#include "core/texts/ReadXML.h"
#include "engine/data/Preferences.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "online/accounts/ZevrinFirebaseManager.h"
#include "services/online/GameServices.h"
#include "services/online/HostedAuth.h"
#include "services/online/OnlineServer.h"

namespace {
constexpr const char* signedOutKey = "GPGSSingedOut";

// Without this, a button would seem dead while the server is slow.
Task tellWhileServerIsAsked() {
	constexpr float framesOfANote = 30;
	// An answer within half a second shows no note at all. After that the note is renewed every
	// quarter of a second, and at 60 frames a second its 30 frames last for half a second, so it
	// doesn't flicker.
	for (co_await seconds(0.5f); GameServices::instance().isSigningIn(); co_await seconds(0.25f)) {
		GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Splashscreen, "signin_waiting"),
		                                                  framesOfANote);
	}
}
} // namespace

bool GPGManager::IsLoggedIn() { return GameServices::instance().isAuthenticated(); }

void GPGManager::initGPG(Action<bool> callback) {
	Log::info("GPGManger initGPG start");
	// Has to come before authenticate, since creating this instance is what connects the question
	// to its window.
	ZevrinFirebaseManager::instance(); // which shows the question for a password
	Log::info("GPGManger.cs signIn start");
	GameServices::instance().authenticate([callback](bool isSignedIn) {
		Log::info("GPGManger.cs Login: ", isSignedIn);
		if (isSignedIn) setSignedOut(false);
		// Needs no condition, as it checks the sign-in itself. It only starts the backend's
		// sign-in, so the callback may run before that has ended.
		createSocialUser();
		callback(isSignedIn);
	});
	Log::info("GPGManger.cs signIn end");
}

void GPGManager::signInOrTell(Action<> callback) {
	initGPG([callback](bool isSignedIn) {
		GlobalErrorTooltipManager& messages = GlobalErrorTooltipManager::instance();
		// Takes away the note about waiting before the callback or the reason for the failure
		// takes over.
		messages.hideTooltip();
		if (isSignedIn) return callback();
		constexpr float framesOfAReason = 240;
		messages.showTooltip(whyNotSignedIn("tooltip_error_gpglogin"), framesOfAReason);
	});
	CoroutineManager::instance().start(tellWhileServerIsAsked());
}

const std::string& GPGManager::whyNotSignedIn(const char* declinedId) {
	const GameServices::Verdict verdict = GameServices::instance().verdict();
	const bool isDeclined = verdict == GameServices::Verdict::Declined;
	// The verdict's own name completes the id of the text: NameTaken reads "signin_NameTaken". A
	// new verdict therefore needs a text of its own.
	return ReadXML::getString(ReadXML::Splashscreen, isDeclined ? declinedId : joined("signin_", verdict));
}

void GPGManager::createSocialUser() {
	if (IsLoggedIn()) ZevrinFirebaseManager::instance().GPGLogin();
}

bool GPGManager::staysSignedOut() {
	return !OnlineServer::isOwn() && Preferences::instance().number(signedOutKey) == 1;
}

void GPGManager::signOut() {
	setSignedOut(true);
	HostedAuth::instance().signOut();
	GameServices::instance().signOut();
}

// The game's own server needs no leave, and what happens there says nothing about another one.
void GPGManager::setSignedOut(bool isSignedOut) {
	if (OnlineServer::isOwn()) return;
	Preferences::instance().set(signedOutKey, isSignedOut ? 1 : 0);
	Preferences::instance().keep();
}
