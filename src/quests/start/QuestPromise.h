#pragma once

#include "frame/widgets/RowList.h"
#include "rewards/RewardHolder.h"

class QuestPlan;

// What a quest would bring with the party as it stands: its rewards, a mark on those that a boost raises, and what
// traits and boosts may add.
class QuestPromise : public Component {
public:
	void showRewards(const QuestPlan& plan);
	// After a change of the party or the boosts: gold and experience count to their new amounts.
	void updateRewardNumbers(const QuestPlan& plan);

private:
	void markBoosted(RewardEnum kind, Ref<Object> mark);

	Ref<RewardHolder> rewardHolder;
	Ref<RowList> m_fakeRewards;
	Ref<Object> m_goldShovelPrefab, m_learningPotionPrefab;

	std::vector<Ref<Object>> m_marks;

	FIELDS(QuestPromise, rewardHolder, m_fakeRewards, m_goldShovelPrefab, m_learningPotionPrefab)
};
