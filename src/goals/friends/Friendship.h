#pragma once

#include "core/rewards/Reward.h"

#include <vector>

// The rewards for friends. Each friend is a token: the first three bring a hero, and after that each opens one of a
// week's chests. Tokens that are left over from then on lapse on Monday.
class Friendship {
public:
	static constexpr int MINTY_HEART_FRIENDS_REQUIRED = 3, WEEKLY_REWARD_AMOUNT = 3;
	static constexpr const char* s_hero = "mintybark_common";

	// False for a friend who was counted before.
	static bool addUserWithID(const std::string& id);
	static void addTokens(int count);
	// Clears the tokens and the opened chests of an earlier week. A clock that is set back begins no new one, and after
	// one that was ahead the next begins on Monday.
	static void turnWeek();

	static bool hasFriendCat();
	static bool EligibleForReward();
	static bool EligibleForRewardChest();
	static bool RewardAvailable() { return hasFriendCat() ? EligibleForRewardChest() : EligibleForReward(); }

	// Each spends the tokens, grants and saves; false when the player isn't eligible.
	static bool CollectFriendCat();
	static bool CollectChest(const std::vector<Reward>& rewards);
};
