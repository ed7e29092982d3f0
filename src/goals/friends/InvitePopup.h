#pragma once

#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

class ErrorTooltip;
class TextField;

// Shows the player's own friend code, and takes that of a friend.
class InvitePopup : public Window {
public:
	void Show() override;
	void CopyCode();
	void AddFriend();

private:
	void tell(const std::string& textId);

	Ref<Label> m_ownCode;
	Ref<TextField> m_friendsCode;
	Ref<ErrorTooltip> m_message;
	Ref<Sound> m_addedSound;

	FIELDS(InvitePopup, m_ownCode, m_friendsCode, m_message, m_addedSound)
	OPERATIONS(InvitePopup, CopyCode, AddFriend)
};
