#pragma once

#include <string>
#include <vector>

class Diary;

// Finds what the store sells too cheaply, whatever it may be.
namespace Bargains {
// What brings most for its price, in days of the player's own play: the best for money and the best for gems. To find
// out, everything is bought once, each on a fresh copy of the garrison. Nothing of that is saved, but nobody can play
// on afterwards.
std::vector<std::string> best(const Diary& diary);
} // namespace Bargains
