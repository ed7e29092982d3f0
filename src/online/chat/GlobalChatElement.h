#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "online/alliance/AllianceBanner.h"
#include "online/chat/ZevrinFirebaseDatabase.h"

// One message in the chat: the player's own on the right, the others' on the left.
class GlobalChatElement : public Component {
public:
	// One without a timestamp is the player's own, still on its way.
	void Init(const ZevrinFirebaseDatabase::Message& message);
	// How old a message is; nothing for a timestamp that can't be read or lies ahead.
	static TimeSpan ParseTimeStamp(std::string timestamp);

private:
	Ref<Label> m_messageText, m_nameText, m_timestampText;
	Ref<AllianceBanner> m_banner; // anybody may choose the same name
	Ref<Image> m_background;
	Ref<Image> m_vipFrame; // a message doesn't say whether its writer is a VIP, so only the player's own wear it
	Color m_myColor, m_messageColor, m_sendingColor;

	FIELDS(GlobalChatElement, m_messageText, m_nameText, m_timestampText, m_banner, m_background, m_vipFrame, m_myColor,
	       m_messageColor, m_sendingColor)
};
