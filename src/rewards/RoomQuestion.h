#pragma once

#include "core/rewards/Reward.h"
#include "frame/widgets/SecondTap.h"

// Guards a gift that can wait: where the player's stores have no room for all of it, the first tap only says so, since
// what they can't take is lost.
class RoomQuestion : public SecondTap {
public:
	// Call it on each tap.
	bool mayTake(const Reward& gift);

	FIELDS(RoomQuestion)
};
