#pragma once

#include "devtools/NumberField.h"

// What the cheat panel offers, a list for each of its pages.
namespace Cheats {
struct Cheat {
	std::string name; // of its button
	std::string label;
	std::function<void()> run;
};

std::vector<NumberEntry> numbers();
std::vector<Cheat> gifts();
std::vector<Cheat> timers();
std::vector<Cheat> products(); // all that the store sells
std::vector<Cheat> tools();

// By its id, with or without a rank, and a level may follow. It brings a place of its own. False when there is no such
// hero.
bool getCat(const std::string& typed);
// Puts it on the board, whatever its level. False when there is no such quest.
bool getQuest(const std::string& id);
} // namespace Cheats
