#pragma once

#include "rewards/RewardSlot.h"

// A row of reward tiles, as a quest promises them, or as they fly out of its chest.
class RewardHolder : public Component {
public:
	void createRewardSlot(const Reward& reward);
	// Shows a part of the reward, and what bonuses add to it on a tile of its own.
	void createRewardSlot(const Reward& reward, float percent);
	void updateSlot(RewardEnum type, float multi);
	void clearRewardHolder();
	// Experience comes first, then gold.
	void setListOrder();
	// The tile flies out of the chest. Where all places are taken, the one that has been there longest makes room.
	void showRewards(int i);

	const std::vector<Ref<RewardSlot>>& getRewardSlots() const { return m_rewards; }
	int getRewardSize() const { return static_cast<int>(m_rewards.size()); }

private:
	void update() override;
	Ref<RewardSlot> add();

	Ref<RewardSlot> rewardSlot;
	Ref<Object> m_rewardChest;
	std::vector<Ref<Object>> m_positions;
	bool m_canBeLost = false; // to full stores, which the tiles then show for as long as there is no room

	std::vector<Ref<RewardSlot>> m_rewards;
	std::vector<Reward> m_paid; // what they bring

	FIELDS(RewardHolder, rewardSlot, m_rewardChest, m_positions, m_canBeLost)
};
