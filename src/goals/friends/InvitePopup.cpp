/*
 * Shows and copies the player's own code, and turns a typed one into a counted friend. AddFriend
 * asks in turn whether the code is well formed, somebody else's and new; a failed test leaves the
 * window open with a message, and success closes it.
 */
#include "goals/friends/InvitePopup.h"

#include "core/texts/ReadXML.h"
#include "engine/application/Platform.h"
#include "engine/interface/TextField.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/ErrorTooltip.h"
#include "goals/friends/FriendCode.h"
#include "goals/friends/Friendship.h"

LISTED(InvitePopup)

void InvitePopup::Show() {
	Window::Show();
	m_ownCode->setText(FriendCode::own());
	m_friendsCode->setText("");
	m_message->hideError();
}

void InvitePopup::CopyCode() {
	Platform::setClipboard(FriendCode::own());
	tell("menu_friend_copied");
}

void InvitePopup::AddFriend() {
	const std::optional<std::string> code = FriendCode::read(m_friendsCode->text());
	if (!code) return tell("menu_friend_noCode");
	// Both codes have the same form, so comparing the strings is enough. It has to happen before
	// addUserWithID, which would count the player's own code as a friend.
	if (*code == FriendCode::own()) return tell("menu_friend_ownCode");
	if (!Friendship::addUserWithID(*code)) return tell("menu_friend_known");
	SoundManager::instance().Play(m_addedSound);
	Hide();
}

void InvitePopup::tell(const std::string& textId) {
	m_message->hideError();
	m_message->showError(ReadXML::getString(ReadXML::Game, textId));
}
