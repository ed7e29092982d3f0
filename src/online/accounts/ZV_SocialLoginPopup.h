#pragma once

#include "frame/screens/Window.h"

// Offers the ways to sign in that this platform has, for something that needs the backend.
class ZV_SocialLoginPopup : public Window {
public:
	using Window::Show;
	void Show(Action<> onSignedIn);
	void IOSLogin();
	void GPG_Login();

private:
	Ref<Object> m_appleSignInButton;
	Action<> m_onSignedIn;

	FIELDS(ZV_SocialLoginPopup, m_appleSignInButton)
	OPERATIONS(ZV_SocialLoginPopup, IOSLogin, GPG_Login)
};
