#pragma once

#include "quests/QuestMaterial.h"

#include <string>
#include <vector>

// Speaks up where a station can't store as much as something costs, so that waiting never helps.
namespace StationHint {
// What to enlarge for the first such cost, as the player reads it; nothing when everything would fit.
std::string of(const std::vector<QuestMaterial>& costs);
} // namespace StationHint
