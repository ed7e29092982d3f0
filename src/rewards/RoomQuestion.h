#pragma once

#include "core/rewards/Reward.h"
#include "frame/widgets/SecondTap.h"

#include <vector>

// Guards gifts that can wait: where the player's stores have no room for all of them, or for none, the first tap only
// says so, since what they can't take is lost.
class RoomQuestion : public SecondTap {
public:
	// Call it on each tap, with all that the tap would bring.
	bool mayTake(const std::vector<Reward>& gifts);
	bool mayTake(const Reward& gift) { return mayTake(std::vector{gift}); }

	FIELDS(RoomQuestion)
};
