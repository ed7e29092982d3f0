#include "rewards/RewardHolder.h"

#include "frame/display/SpriteManager.h"

LISTED(RewardHolder)

Ref<RewardSlot> RewardHolder::add() { return m_rewards.emplace_back(copy(rewardSlot, object())); }

void RewardHolder::createRewardSlot(const Reward& reward) {
	add()->InitSlot(SpriteManager::instance().getReward(reward.Type), reward);
}

void RewardHolder::createRewardSlot(const Reward& reward, float percent) {
	const Ref<Sprite> icon = SpriteManager::instance().getReward(reward.Type);
	if (reward.amount > 0) add()->InitSlot(icon, reward, percent, false);
	if (!reward.isBoosted()) return;
	Reward bonus = reward;
	bonus.amount = 0;
	add()->InitSlot(icon, bonus, percent, true);
}

void RewardHolder::updateSlot(RewardEnum type, float multi) {
	const auto slot = std::ranges::find(m_rewards, type, &RewardSlot::type);
	if (slot != m_rewards.end() && !(*slot)->isRare()) (*slot)->updateSlot(multi);
}

void RewardHolder::clearRewardHolder() {
	for (const Ref<RewardSlot>& slot : m_rewards) destroy(slot->object());
	m_rewards.clear();
}

void RewardHolder::setListOrder() {
	const auto place = [](const Ref<RewardSlot>& slot) {
		return slot->type() == RewardEnum::Experience ? 0 : slot->type() == RewardEnum::Gold ? 1 : 2;
	};
	std::ranges::stable_sort(m_rewards, {}, place);
	for (const Ref<RewardSlot>& slot : m_rewards) slot->object()->setLastSibling();
}

void RewardHolder::showRewards(int i) {
	if (i >= getRewardSize()) {
		Log::warning("Reward Count out of range!");
		return;
	}
	const int places = static_cast<int>(m_positions.size());
	m_rewards[i]->fly(m_rewardChest->anchoredPosition(), m_positions[i % places]->anchoredPosition());
	m_rewards[i]->showAnim();
	if (i >= places) m_rewards[i - places]->hideAnim();
}
