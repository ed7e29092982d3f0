/*
 * Draws one of the chest's rewards by ticket weight or lists them all, and switches between the
 * chest's three looks.
 */
#include "rewards/WeeklyRewardChest.h"

#include "core/rewards/TicketRandomizer.h"
#include "engine/interface/Image.h"
#include "rewards/RewardChestPopup.h"

LISTED(WeeklyRewardChest)

const WeeklyReward& WeeklyRewardChest::GetReward() const {
	return TicketRandomizer::pick(m_rewards, &WeeklyReward::tickets);
}

std::vector<Reward> WeeklyRewardChest::GetRewards() const {
	std::vector<Reward> rewards;
	for (const WeeklyReward& entry : m_rewards) rewards.push_back(entry.reward);
	return rewards;
}

void WeeklyRewardChest::show(bool isOpen, bool isWithinReach) {
	m_open->setActive(isOpen);
	m_closed->setActive(!isOpen);
	m_glow->setActive(!isOpen && isWithinReach);
	// The colour is set in both cases, so a darkened chest turns white again once it comes within
	// reach.
	for (const Ref<Image>& part : m_closed->findAllBelow<Image>())
		part->setColor(isWithinReach ? Color::white : Color{0.76f, 0.72f, 0.68f, 1});
}
