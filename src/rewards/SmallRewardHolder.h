#pragma once

#include "rewards/RewardSlot.h"

// The strip on a quest's card: its gold and experience, and nothing else.
class SmallRewardHolder : public Component {
public:
	// Two find a place, further ones are left out.
	void createRewardSlot(const Reward& reward);
	void createGold(const QuestType& quest) { createRewardSlot({quest, RewardEnum::Gold}); }
	void createExperience(const QuestType& quest) { createRewardSlot({quest, RewardEnum::Experience}); }
	// Shows these in place of the first ones.
	void updateRewardSlot(const std::vector<Reward>& rewards);
	void clearRewardHolder();

	std::vector<Reward> getRewards() const;
	int getRewardSize() const { return m_rewardIndex; }

private:
	static void put(const Ref<RewardSlot>& slot, const Reward& reward);

	Ref<RewardSlot> rewardSlot; // for more than there are
	std::vector<Ref<RewardSlot>> m_rewardslots;
	int m_rewardIndex = 0; // of the next one to use

	FIELDS(SmallRewardHolder, rewardSlot, m_rewardslots)
};
