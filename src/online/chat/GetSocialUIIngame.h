#pragma once

#include "engine/scene/Object.h"

// The hall's way to the chat, with the gems that wait there. It also tells the server who the player is.
class GetSocialUIIngame : public Component {
public:
	void openGlobalChat();

private:
	void started() override;
	void introducePlayer();
	void showGem();
	void showChat();

	Ref<Object> m_gem;

	FIELDS(GetSocialUIIngame, m_gem)
	OPERATIONS(GetSocialUIIngame, openGlobalChat)
};
