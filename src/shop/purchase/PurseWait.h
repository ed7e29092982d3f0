#pragma once

#include "engine/scene/Component.h"

// Has the countdown on its object tell when the purse holds enough for something. While it does, nothing is seen of it.
class PurseWait : public Component {
public:
	// By the store's id. `isEnough` follows once the purse has grown to the price.
	void showFor(const std::string& product, Action<> isEnough);

	FIELDS(PurseWait)
};
