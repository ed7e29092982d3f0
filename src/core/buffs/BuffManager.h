#pragma once

#include "core/buffs/ActiveBuff.h"

#include <memory>
#include <vector>

// The buffs that the player owns, one of each id.
class BuffManager : public Referent {
private:
	std::vector<std::unique_ptr<ActiveBuff>> availableBuffs;

	FIELDS(BuffManager, availableBuffs)
};
