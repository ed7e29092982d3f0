#pragma once

#include "shop/TabType.h"

// What the player can have from the shop by now, but couldn't when they last looked. Only for that do the marks show
// that lead to its tabs for heroes and upgrades.
class ShopNews {
public:
	static bool isOn(TabType tab);
	static void lookAt(TabType tab);

	// The same for shards, which open the boxes with outfits.
	static bool hasMoreShards();
	static void lookAtShards();
};
