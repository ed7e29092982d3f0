#pragma once

#include <string>

// Gives the player a hero of a named type, who then jumps out of the box that a shop item names, or else out of one
// that promises no more than the hero is. It is saved at once.
class HeroGift {
public:
	static void give(const std::string& typeId, const std::string& box = "");
	// A full roster first gets one more place.
	static void giveWithBed(const std::string& typeId, const std::string& box = "");
};
