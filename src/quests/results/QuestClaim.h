#pragma once

#include "core/rewards/Reward.h"

#include <vector>

class Quest;

// What a quest whose party is back pays, and the paying of it.
class QuestClaim {
public:
	// Of its gold and experience, a lost quest pays a quarter.
	static float share(const Quest& quest);
	static int gold(const Quest& quest);

	// Frees the party, moves the story on, pays, and saves once. The quest is gone afterwards. The ad of a bonus roll
	// adds twice the gold again.
	static void claim(Quest& quest, bool withBonusRoll);

private:
	static void give(const Reward& reward);
	static void train(const std::vector<int>& party, const std::vector<Reward>& rewards);
};
