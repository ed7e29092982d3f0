/*
 * Turns what a game has measured into a tier, by counting thresholds reached or limits kept.
 */
#include "minigames/MinigameSettings.h"

#include <algorithm>

LISTED(MinigameSettings)

namespace {
int limitsKept(const std::vector<int>& limits, int value) {
	return static_cast<int>(std::ranges::count_if(limits, [value](int limit) { return value <= limit; }));
}
} // namespace

int MinigameSettings::matchThreeTier(int score) const {
	// With thresholds 0, 100 and 300, a score of 100 reaches two and gives place 1. A score below
	// the first gives 0.
	const auto reached = std::ranges::upper_bound(m_matchThreeScoreTier, score) - m_matchThreeScoreTier.begin();
	return std::max(static_cast<int>(reached) - 1, 0);
}

int MinigameSettings::memoryMovePoints(int moves) const { return limitsKept(m_memoryMoveTier, moves); }

int MinigameSettings::memoryTimePoints(int seconds) const { return limitsKept(m_memoryTimeTier, seconds); }

// Three points still give place 2; it takes four for place 3.
int MinigameSettings::memoryTier(int points) { return points >= 4 ? 3 : std::min(points, 2); }
