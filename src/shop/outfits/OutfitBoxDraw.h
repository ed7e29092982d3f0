#pragma once

#include "core/settings/GarrisonSettings.h"
#include "engine/base/Event.h"

#include <optional>

class ShopItem;

// What came out of an outfit box: a part of the avatar, and a consolation where the player had that one already.
struct OutfitBoxDraw {
	// Draws, grants and counts. A box that costs gold is the week's only one.
	static void open(const ShopItem& box);
	// For the window that shows what is the player's by now.
	static inline Event<const OutfitBoxDraw&> OnOpened;

	GarrisonSettings::BoxOutfit outfit;
	std::optional<Reward> duplicateReward;
};
