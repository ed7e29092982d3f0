/*
 * Works out the state of each gift from two things: the list of collected indexes and the total
 * time played. Nothing runs in the background.
 */
#include "shop/gifts/FreeTimedOffers.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "core/settings/GarrisonSettings.h"
#include "services/AnalyticsManager.h"

#include <algorithm>
#include <numeric>

int FreeTimedOffers::count() { return static_cast<int>(GarrisonSettings::instance().m_freeTimedOffers.size()); }

bool FreeTimedOffers::isCollected(int index) {
	return std::ranges::count(Player::instance().m_claimedFreeTimedOffers, index) > 0;
}

int FreeTimedOffers::firstOpen() {
	// Gifts can be collected out of order, so with 0 and 2 collected this gives 1.
	int index = 0;
	while (index < count() && isCollected(index)) ++index;
	return index;
}

std::vector<int> FreeTimedOffers::window(int size) {
	size = std::min(size, count());
	std::vector<int> indexes(static_cast<std::size_t>(size));
	// With ten gifts, a size of 3 and 9 as the first open one, the row starts at 7 and gives 7, 8,
	// 9. It does the same when all are collected.
	std::iota(indexes.begin(), indexes.end(), std::min(firstOpen(), count() - size));
	return indexes;
}

const std::vector<Reward>& FreeTimedOffers::rewards(int index) {
	return GarrisonSettings::instance().m_freeTimedOffers.at(index).rewards;
}

TimeSpan FreeTimedOffers::timeLeft(int index) {
	const float minutes = GarrisonSettings::instance().m_freeTimedOffers.at(index).minutesToComplete;
	// A gift of 5 minutes after 200 seconds of play has 300 - 200 = 100 seconds left.
	return TimeSpan::fromSeconds(minutes * 60 - Player::instance().totalInGameSeconds());
}

bool FreeTimedOffers::collect(int index) {
	if (!isReady(index)) return false;
	Player& player = Player::instance();
	player.m_claimedFreeTimedOffers.push_back(index);
	for (const Reward& reward : rewards(index)) RewardManager::giveReward(reward);
	Player::Save(false);
	AnalyticsManager::LogFirebaseEvent("free_timed_offer_collect",
	                                   {{"index", index}, {"session_count", player.sessionCount}});
	return true;
}
