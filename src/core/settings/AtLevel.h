#pragma once

#include <algorithm>
#include <vector>

// What a table holds for a level, counted from 0. Levels that its author didn't think of have the last entry.
template<class T> T atLevel(const std::vector<T>& table, int level) {
	if (table.empty()) return T{};
	return table[std::clamp(level, 0, static_cast<int>(table.size()) - 1)];
}
