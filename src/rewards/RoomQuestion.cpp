#include "rewards/RoomQuestion.h"

#include "core/Player.h"

LISTED(RoomQuestion)

bool RoomQuestion::mayTake(const Reward& gift) {
	const int amount = static_cast<int>(gift.getFullAmount());
	const bool fits =
	    amount == 0 || !GarrsionData::counts(gift.Type) || amount <= Player::instance().garrison.room(gift.Type);
	return fits || confirms(gift.Type, amount);
}
