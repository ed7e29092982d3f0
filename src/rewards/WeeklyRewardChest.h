#pragma once

#include "core/rewards/Reward.h"
#include "engine/assets/Lazy.h"

class RewardChestPopup;

// One of the things that a chest holds. Its tickets are its weight, where only one of them is drawn.
struct WeeklyReward {
	Reward reward;
	int tickets = 0;

	FIELDS(WeeklyReward, reward, tickets)
};

// A small chest on a page: what it holds, how it looks, and the popup in which it is opened. Its owner has the rules.
class WeeklyRewardChest : public Component {
public:
	const WeeklyReward& GetReward() const;
	std::vector<Reward> GetRewards() const;

	void SetCanOpen() { show(false, true); }
	void SetOpened() { show(true, true); }
	void SetUnavailable() { show(false, false); }

	Lazy<RewardChestPopup> m_rewardChestPopupPrefab;

private:
	void show(bool isOpen, bool isWithinReach);

	std::vector<WeeklyReward> m_rewards;
	Ref<Object> m_closed, m_open, m_glow;

	FIELDS(WeeklyRewardChest, m_rewardChestPopupPrefab, m_rewards, m_closed, m_open, m_glow)
};
