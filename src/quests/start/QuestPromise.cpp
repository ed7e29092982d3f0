/*
 * Fills the reward tiles of a quest and keeps their numbers, boost marks and previews in step with
 * the party. The tiles come from showRewards, so it has to run before updateRewardNumbers, which
 * changes and marks the tiles it finds.
 */
#include "quests/start/QuestPromise.h"

#include "core/rewards/AddToKind.h"
#include "quests/party/QuestPlan.h"
#include "quests/widgets/FakeRewardSlot.h"

LISTED(QuestPromise)

void QuestPromise::showRewards(const QuestPlan& plan) {
	rewardHolder->clearRewardHolder();
	std::vector<Reward> rewards;
	for (const Reward& reward : plan.rewards()) addToKind(rewards, reward);
	for (const Reward& reward : rewards) rewardHolder->createRewardSlot(reward);
}

void QuestPromise::updateRewardNumbers(const QuestPlan& plan) {
	const PartyEvaluation numbers = plan.evaluation();
	rewardHolder->updateSlot(RewardEnum::Experience, numbers.bonusExp);
	rewardHolder->updateSlot(RewardEnum::Gold, numbers.bonusGold);
	m_fakeRewards->show<FakeRewardSlot>(plan.previews(), &FakeRewardSlot::initFakeReward);

	// The list is emptied as the old marks are destroyed, so repeated updates neither pile up
	// marks nor destroy one twice.
	for (const Ref<Object>& mark : std::exchange(m_marks, {})) destroy(mark);
	if (PartyEvaluation::buffHelps("GoldShovel", plan.type())) markBoosted(RewardEnum::Gold, m_goldShovelPrefab);
	if (PartyEvaluation::buffHelps("LearningPotion", plan.type()))
		markBoosted(RewardEnum::Experience, m_learningPotionPrefab);
}

void QuestPromise::markBoosted(RewardEnum kind, Ref<Object> mark) {
	// The mark is copied onto the tile's own object; without a tile of this kind nothing is
	// marked.
	for (const Ref<RewardSlot>& tile : rewardHolder->getRewardSlots()) {
		if (tile->type() == kind) m_marks.push_back(copy(mark, tile->object()));
	}
}
