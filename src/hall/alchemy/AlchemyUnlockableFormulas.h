#pragma once

#include "engine/scene/Component.h"

#include <span>
#include <string>
#include <string_view>

// A pet that has to be earned: the id under which it is owned, the key of its formula, and what the player must have
// done, some of it during a season.
struct UnlockableNamespace {
	std::string unlockableItem, formulaName;
	std::function<bool()> isEarned;
};

// The pets that the alchemists learn to sew from what the player does.
class AlchemyUnlockableFormulas {
public:
	static std::span<const UnlockableNamespace> formulas();
	// False for a formula that isn't among them.
	static bool isFormulaUnlocked(std::string_view formulaName);
	// At the end of the frame, announces each formula that has been earned and was never announced.
	static Task unlockCheck();
};
