/*
 * Fills one row of the chat list from a message; whether the message is pending, the player's own
 * or another's decides its colours, margins and age text.
 */
#include "online/chat/GlobalChatElement.h"

#include "core/ZevUtil.h"
#include "engine/base/Clock.h"
#include "engine/interface/LayoutGroup.h"

LISTED(GlobalChatElement)

void GlobalChatElement::Init(const ZevrinFirebaseDatabase::Message& message) {
	constexpr float inset = 170;
	const bool isPending = message.Timestamp.empty();
	const bool isOwn = message.uid == ZevrinFirebaseDatabase::getUID();
	m_messageText->setText(message.Text);
	m_banner->SetBannerOf(message.uid);
	m_nameText->setText(message.UserName);
	m_timestampText->setText(isPending ? "0s" : ZevUtil::displayTimespan(ParseTimeStamp(message.Timestamp), false));
	// Pending is tested first, since a message still on its way is the player's own as well and
	// would otherwise get m_myColor.
	m_background->setColor(isPending ? m_sendingColor : isOwn ? m_myColor : m_messageColor);
	m_vipFrame->setColor(isOwn ? Color::white : Color::clear);
	find<LayoutGroup>()->setMargins({.left = isOwn ? inset : 0, .right = isOwn ? 0 : inset});
}

TimeSpan GlobalChatElement::ParseTimeStamp(std::string timestamp) {
	// Only the part from the 'T' on is changed, so the date keeps its dashes:
	// "2027-03-05T14-07-09_250" becomes "2027-03-05T14:07:09.250". Without a 'T' the range is
	// empty and nothing is replaced.
	const auto timeOfDay = std::ranges::find(timestamp, 'T');
	std::replace(timeOfDay, timestamp.end(), '-', ':');
	std::replace(timeOfDay, timestamp.end(), '_', '.');
	const auto written = DateTime::parse(timestamp);
	return written ? std::max(Clock::utcNow() - *written, TimeSpan()) : TimeSpan();
}
