#pragma once

#include "core/rewards/Reward.h"

// What a finished minigame has paid.
struct MinigamePayout {
	// Grants an energy potion while the stock has one and the player has room for it, and the prize, and saves. A gem
	// comes out of the stock too, and is gold when that is empty.
	static MinigamePayout pay(const Reward& earned);
	// Whether a game that ended now would bring a potion.
	static bool bringsPotion();

	Reward prize;
	bool hasPotion = false;
};
