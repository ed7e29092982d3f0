/*
 * Fills a strip of tiles and reuses them: m_rewardIndex counts those in use, and clearing only
 * hides them, so later rewards take old tiles before new ones are copied.
 */
#include "rewards/SmallRewardHolder.h"

#include "frame/display/SpriteManager.h"

LISTED(SmallRewardHolder)

void SmallRewardHolder::createRewardSlot(const Reward& reward) {
	constexpr int places = 2;
	if (m_rewardIndex == places) return;
	if (m_rewardIndex == std::ssize(m_rewardslots)) m_rewardslots.push_back(copy(rewardSlot, object()));
	put(m_rewardslots[m_rewardIndex++], reward);
}

void SmallRewardHolder::updateRewardSlot(const std::vector<Reward>& rewards) {
	// The shorter count wins: with two tiles in use and one reward given, the second tile keeps
	// its old reward.
	for (int i = 0; i < std::min<int>(m_rewardIndex, std::ssize(rewards)); ++i) put(m_rewardslots[i], rewards[i]);
}

void SmallRewardHolder::clearRewardHolder() {
	while (m_rewardIndex > 0) m_rewardslots[--m_rewardIndex]->object()->setActive(false);
}

std::vector<Reward> SmallRewardHolder::getRewards() const {
	std::vector<Reward> rewards;
	for (int i = 0; i < m_rewardIndex; ++i) rewards.push_back(m_rewardslots[i]->reward());
	return rewards;
}

void SmallRewardHolder::put(const Ref<RewardSlot>& slot, const Reward& reward) {
	slot->object()->setActive(true);
	slot->InitSlot(SpriteManager::instance().getReward(enumText(reward.Type)), reward);
}
