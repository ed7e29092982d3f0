/*
 * Lets a tap through at once when the garrison has room for the gifts, and otherwise leaves the
 * answer to the inherited confirms.
 */
#include "rewards/RoomQuestion.h"

#include "core/Player.h"
#include "engine/interface/Interface.h"

#include <algorithm>

LISTED(RoomQuestion)

bool RoomQuestion::mayTake(const std::vector<Reward>& gifts) {
	const GarrsionData& garrison = Player::instance().garrison;
	if (garrison.hasRoomFor(gifts)) {
		disarm();
		Interface::changeFront(); // whatever is to be taken here next may have no room
		return true;
	}
	// One kind with any room left is enough for the milder text; the gift's amount isn't compared.
	const bool wouldSomeArrive =
	    std::ranges::any_of(gifts, [&](const Reward& gift) { return garrison.room(gift.Type) > 0; });
	m_question = {"Game", wouldSomeArrive ? "tooltip_noRoom" : "tooltip_noRoomAtAll"};
	std::string kinds;
	for (const Reward& gift : gifts) kinds += joined(gift.Type, '\n');
	return confirms(m_question.id, kinds);
}
