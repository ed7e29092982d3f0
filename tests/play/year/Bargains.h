#pragma once

#include <string>
#include <vector>

class Diary;

// Finds what the store sells too cheaply, whatever it may be.
namespace Bargains {
// What to save money for, and what gems. Whoever saves already goes on; else it is what brings most for its price, in
// days of the player's own play. To find that out, everything is bought once, each on a fresh copy of the garrison.
// Nothing of that is saved, but nobody can play on afterwards.
std::vector<std::string> best(const Diary& diary);
} // namespace Bargains
