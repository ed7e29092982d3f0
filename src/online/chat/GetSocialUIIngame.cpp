/*
 * Opens the chat, or first the choice of sign-ins, and shows a gem until the player has written a
 * first comment. Along the way it sends the player's data to the server on several occasions,
 * since the backend's user and the garrison become known at different times.
 */
#include "online/chat/GetSocialUIIngame.h"

#include "core/Player.h"
#include "online/accounts/GPGManager.h"
#include "online/accounts/ZV_SocialLoginPopup.h"
#include "online/accounts/ZevrinFirebaseManager.h"
#include "online/chat/GlobalChat.h"
#include "online/saves/GPG_CloudSaveSystem.h"
#include "services/online/HostedAuth.h"

LISTED(GetSocialUIIngame)

void GetSocialUIIngame::started() {
	Player::bind(this, &GetSocialUIIngame::showGem);
	GlobalChat::OnFirstComment.add(this, &GetSocialUIIngame::showGem);
	// Either of these two may come last, so both lead to another try.
	HostedAuth::instance().OnUserChanged.add(this, &GetSocialUIIngame::introducePlayer);
	GPG_CloudSaveSystem::instance().OnGarrisonKnown.add(this, &GetSocialUIIngame::introducePlayer);
	GPGManager::createSocialUser();
	introducePlayer();
}

void GetSocialUIIngame::introducePlayer() {
	ZevrinFirebaseDatabase::instance().SendInitPlayerData(
	    [](bool isKept) { Log::info("GlobalChat SendInitPlayerDataCallback result: ", isKept); });
}

void GetSocialUIIngame::showGem() { m_gem->setActive(!Player::instance().m_hasCommentInChat); }

void GetSocialUIIngame::openGlobalChat() {
	// Asks for an Apple or game account, not for the backend, so showChat still has to start the
	// backend's sign-in.
	if (ZevrinFirebaseManager::ServicesLoggedIn()) return showChat();
	// The chat opens by itself once the sign-in has worked.
	lazy<ZV_SocialLoginPopup>()->Show({this, &GetSocialUIIngame::showChat});
}

// The server may have been away when the hall opened, so both are tried again.
void GetSocialUIIngame::showChat() {
	GPGManager::createSocialUser();
	introducePlayer();
	lazy<GlobalChat>()->Show();
}
