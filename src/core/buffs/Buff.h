#pragma once

#include "core/buffs/ActiveBuff.h"

// What a buff is when it begins.
struct Buff {
	BuffType buffType = BuffType::Charges;
	std::string buffID;
	float duration = 0; // minutes, of a timed one: at most 60
	int amount = 0;     // charges

	FIELDS(Buff, buffType, buffID, duration, amount)
};
