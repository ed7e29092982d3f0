#pragma once

#include "shop/TabType.h"

// What the player can have from the shop by now, but couldn't when they last looked. Only for that do the marks show
// that lead to its tabs for heroes and upgrades.
class ShopNews {
public:
	static bool isOn(TabType tab);
	// The player opens the tab, or goes on looking at it.
	static void open(TabType tab);
	static void lookAt(TabType tab);
	// Whether the item was new when the player opened its tab, and can still be had.
	static bool isNew(const std::string& itemId);

	// The same for shards, which open the boxes with outfits.
	static bool hasMoreShards();
	static void lookAtShards();
};
