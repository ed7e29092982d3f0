/*
 * Keeps the tokens, the opened chests and the friendship stage in the player's data. A stage above
 * 0 means that the hero is there, and it switches the rules: before that tokens don't lapse and
 * three friends earn him, afterwards each token opens a chest. Whatever adds tokens or collects
 * the hero calls turnWeek first, so that it works with this week's counts.
 */
#include "goals/friends/Friendship.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "shop/gifts/HeroGift.h"

namespace {
// The latest time that was seen decides, so that a clock which is behind for a while ends no week. After one that was
// ahead, the last friend's coming does, until a new week begins.
bool haveTokensLapsed() {
	const Player& player = Player::instance();
	const bool isBeforeLatest = ZevrinTimeWrapper::Now() < player.m_lastRewardCheck;
	const DateTime last = isBeforeLatest ? player.m_lastReferralCheck : player.m_lastRewardCheck;
	return player.m_friendshipReward > 0 && last < ZevrinTimeWrapper::StartOfWeek();
}
} // namespace

bool Friendship::addUserWithID(const std::string& id) {
	Player& player = Player::instance();
	if (!player.m_friendsInvited.insert(id).second) return false;
	addTokens(1);
	Log::info("ReferredUserCount = ", player.m_referredUserTokens);
	Player::Save(false);
	return true;
}

void Friendship::addTokens(int count) {
	// The old week must be closed before the new tokens are added, or they would be cleared
	// together with the old ones.
	turnWeek();
	Player::instance().m_lastReferralCheck = ZevrinTimeWrapper::Now();
	// A negative count takes tokens away, but not below zero: 2 and -3 give 0. Saving is left to
	// the caller.
	for (int* tokens : {&Player::instance().m_referredUserTokens, &Player::instance().m_referredUserTotal})
		*tokens = std::max(*tokens + count, 0);
}

void Friendship::turnWeek() {
	Player& player = Player::instance();
	const DateTime now = ZevrinTimeWrapper::Now();
	if (haveTokensLapsed()) {
		player.m_weeklyClaimedRewards = player.m_referredUserTokens = player.m_referredUserTotal = 0;
		// This can move the time back after a clock that was ahead, which the max below can't do.
		player.m_lastRewardCheck = now;
	}
	player.m_lastRewardCheck = std::max(player.m_lastRewardCheck, now);
	ZevrinTimeWrapper::CutBack(player.m_lastReferralCheck);
	// A hero who came in another way counts as collected, so that the friends lead on to the
	// chests.
	if (player.m_friendshipReward <= 0 && player.cats.isCatCollected(s_hero)) player.m_friendshipReward = 1;
}

bool Friendship::hasFriendCat() { return Player::instance().m_friendshipReward > 0; }

bool Friendship::EligibleForReward() {
	const Player& player = Player::instance();
	// Either count is enough, since addTokens can add tokens that have no code in the list.
	return !hasFriendCat() && (std::ssize(player.m_friendsInvited) >= MINTY_HEART_FRIENDS_REQUIRED ||
	                           player.m_referredUserTokens >= MINTY_HEART_FRIENDS_REQUIRED);
}

bool Friendship::EligibleForRewardChest() {
	const Player& player = Player::instance();
	return hasFriendCat() && !haveTokensLapsed() && player.m_referredUserTokens > 0 &&
	       player.m_weeklyClaimedRewards < WEEKLY_REWARD_AMOUNT;
}

bool Friendship::CollectFriendCat() {
	turnWeek();
	if (!EligibleForReward()) return false;
	Player& player = Player::instance();
	// Tokens beyond three stay for the chests: 5 leave 2. The list of friends alone may have made
	// the player eligible, with fewer than three tokens, hence the floor at 0.
	player.m_referredUserTokens = std::max(player.m_referredUserTokens - MINTY_HEART_FRIENDS_REQUIRED, 0);
	++player.m_friendshipReward;
	HeroGift::giveWithBed(s_hero);
	return true;
}

bool Friendship::CollectChest(const std::vector<Reward>& rewards) {
	if (!EligibleForRewardChest()) return false;
	Player& player = Player::instance();
	--player.m_referredUserTokens;
	// The last chest of a week raises the stage once more; any stage above 0 means the same to the
	// rules here.
	if (++player.m_weeklyClaimedRewards == WEEKLY_REWARD_AMOUNT) ++player.m_friendshipReward;
	for (const Reward& reward : rewards) RewardManager::giveReward(reward);
	Player::Save(false);
	return true;
}
