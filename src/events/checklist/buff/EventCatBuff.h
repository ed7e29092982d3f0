#pragma once

#include "engine/base/Text.h"
#include "engine/draw/Sprite.h"
#include "events/ZevrinEventManager.h"

// How much the live event's heroes for sale add to the materials that quests bring. Only for while an event is live.
class EventCatBuff {
public:
	static constexpr int MAX_CATS = 2; // more add nothing

	// Counts anew how many of them the player has, since a hero may be from an earlier year.
	static void CheckCats();
	// Those that count, up to MAX_CATS.
	static int CheckIAPCatsBought();
	// "x2"
	static std::string multiplierText() { return joined("x", CheckIAPCatsBought() + 1); }
	static float share() { return static_cast<float>(CheckIAPCatsBought()) / MAX_CATS; }

	// The heroes' type ids, in the event's order.
	static std::vector<std::string> heroes();
	// Of the event's first material, which stands for them all.
	static Ref<Sprite> materialIcon();
};
