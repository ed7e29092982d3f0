#pragma once

#include <string>

// Keeps the heroes that special rewards promised, until the dialog that tells of them is over. Promises wait in line,
// and outlast the game.
class SpecialCatRewardManager {
public:
	// The shop item of the box, the contract and the hero's type, joined by colons.
	static void giveSpecialCat(const std::string& extra);
	static bool hasPendingBox();
};
