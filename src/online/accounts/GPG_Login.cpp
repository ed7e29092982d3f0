/*
 * Switches two sets of objects by whether the player is signed in, once at creation and again at
 * each OnChanged, so Login has nothing to refresh itself.
 */
#include "online/accounts/GPG_Login.h"

#include "online/accounts/GPGManager.h"
#include "services/online/GameServices.h"

LISTED(GPG_Login)

void GPG_Login::created() {
	GameServices::instance().OnChanged.add(this, &GPG_Login::Init);
	Init();
}

void GPG_Login::Init() {
	for (const Ref<Object>& object : m_signedOut) object->setActive(!GPGManager::IsLoggedIn());
	for (const Ref<Object>& object : m_signedIn) object->setActive(GPGManager::IsLoggedIn());
}

void GPG_Login::Login() { GPGManager::signInOrTell(); }
