#pragma once

#include "core/rewards/Reward.h"
#include "engine/assets/Assets.h"

#include <vector>

// How long the two minigames are, what counts in them, and what they pay.
class MinigameSettings : public Asset {
public:
	static const MinigameSettings& instance() { return Assets::settings<MinigameSettings>(); }

	// The place of the highest threshold that a score reaches.
	int matchThreeTier(int score) const;
	// A point for each limit that is kept.
	int memoryMovePoints(int moves) const;
	int memoryTimePoints(int seconds) const;
	// The place of the prize for the points of both together.
	static int memoryTier(int points);

	int m_matchThreeMoves = 20;
	std::vector<Reward> m_matchThreeRewards; // one for each threshold
	std::vector<int> m_matchThreeScoreTier;  // ascending; the last one is the end of the bar
	int m_scorePerTile = 60;
	int m_bombCreateScore = 200, m_bombActivateScore = 540, m_rocketCreateScore = 120, m_rainbowCreateScore = 200;

	std::vector<Reward> m_memoryRewards;                 // four
	std::vector<int> m_memoryMoveTier, m_memoryTimeTier; // the strictest last

	FIELDS(MinigameSettings, m_matchThreeMoves, m_matchThreeRewards, m_matchThreeScoreTier, m_scorePerTile,
	       m_bombCreateScore, m_bombActivateScore, m_rocketCreateScore, m_rainbowCreateScore, m_memoryRewards,
	       m_memoryMoveTier, m_memoryTimeTier)
};
