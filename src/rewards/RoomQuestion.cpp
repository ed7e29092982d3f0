#include "rewards/RoomQuestion.h"

#include "core/Player.h"

LISTED(RoomQuestion)

bool RoomQuestion::mayTake(const std::vector<Reward>& gifts) {
	if (Player::instance().garrison.hasRoomFor(gifts)) {
		disarm();
		return true;
	}
	std::string subject;
	for (const Reward& gift : gifts) subject += joined(gift.Type, ' ', gift.getFullAmount(), '\n');
	return confirms(subject);
}
