/*
 * Leads from a choice of account to the caller's action, which runs only after a success. The
 * Apple way takes two steps, first Apple and then the backend, while the other leaves everything
 * to GPGManager.
 */
#include "online/accounts/ZV_SocialLoginPopup.h"

#include "online/accounts/AppleSignInManager.h"
#include "online/accounts/GPGManager.h"
#include "online/accounts/ZevrinFirebaseManager.h"

LISTED(ZV_SocialLoginPopup)

void ZV_SocialLoginPopup::Show(Action<> onSignedIn) {
	Window::Show();
	m_onSignedIn = std::move(onSignedIn);
	m_appleSignInButton->setActive(AppleSignInManager::instance().m_siwa != nullptr);
}

void ZV_SocialLoginPopup::IOSLogin() {
	Hide();
	// Holds a copy of the action, so a later Show with another one doesn't change what this
	// sign-in leads to.
	const auto afterBackend = [onSignedIn = m_onSignedIn](bool isSignedIn) {
		if (isSignedIn) return onSignedIn();
		Log::warning("GetSocialUIIngame : IOS_OpenGlobalChatCallback() :  Firebase login failed after Apple Sign-In");
	};
	AppleSignInManager::instance().Login([afterBackend](bool isSignedIn) {
		if (isSignedIn) ZevrinFirebaseManager::instance().IOSLogin(afterBackend);
	});
}

void ZV_SocialLoginPopup::GPG_Login() {
	Hide();
	Log::info("GetSocialUIIngame : GPG_OpenSocialLoginPopupCallback :  ");
	GPGManager::signInOrTell(m_onSignedIn);
}
