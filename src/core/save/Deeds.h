#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

// A sum of all that the player has done and got, by their saved document. It stays the same while the game only runs:
// whatever changes by itself is left out.
std::uint64_t sumOfDeeds(std::string_view document);
// The names of what is left out.
std::vector<std::string_view> membersThatAreNoDeeds();
