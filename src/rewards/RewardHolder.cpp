/*
 * Keeps a row of tiles and beside it a list of what they bring. The two lists can differ in
 * length, since one reward may get a tile for its amount and another for its bonuses. If the
 * rewards can be lost, update asks the garrison about room and passes the answer to the tiles.
 * Both lists are cleared together.
 */
#include "rewards/RewardHolder.h"

#include "core/Player.h"
#include "frame/display/SpriteManager.h"

LISTED(RewardHolder)

Ref<RewardSlot> RewardHolder::add() { return m_rewards.emplace_back(copy(rewardSlot, object())); }

void RewardHolder::createRewardSlot(const Reward& reward) {
	m_paid.push_back(reward);
	add()->InitSlot(SpriteManager::instance().getReward(reward.Type), reward);
}

void RewardHolder::createRewardSlot(const Reward& reward, float percent) {
	m_paid.push_back(reward.part(percent));
	const Ref<Sprite> icon = SpriteManager::instance().getReward(reward.Type);
	// A reward that is all bonus gets no tile for its amount.
	if (reward.amount > 0) add()->InitSlot(icon, reward, percent, false);
	if (!reward.isBoosted()) return;
	Reward bonus = reward;
	bonus.amount = 0;
	add()->InitSlot(icon, bonus, percent, true);
}

void RewardHolder::updateSlot(RewardEnum type, float multi) {
	// Finds the first tile of the type; a second one, such as a bonus tile, keeps its number.
	const auto slot = std::ranges::find(m_rewards, type, &RewardSlot::type);
	if (slot != m_rewards.end() && !(*slot)->isRare()) (*slot)->updateSlot(multi);
}

void RewardHolder::clearRewardHolder() {
	for (const Ref<RewardSlot>& slot : m_rewards) destroy(slot->object());
	m_rewards.clear();
	m_paid.clear();
}

// Tiles of one kind share one room.
void RewardHolder::update() {
	if (!m_canBeLost) return;
	for (const Ref<RewardSlot>& slot : m_rewards) {
		std::vector<Reward> ofKind;
		std::ranges::copy_if(m_paid, std::back_inserter(ofKind),
		                     [&slot](const Reward& reward) { return reward.Type == slot->type(); });
		slot->showRoom(Player::instance().garrison.hasRoomFor(ofKind));
	}
}

void RewardHolder::setListOrder() {
	const auto place = [](const Ref<RewardSlot>& slot) {
		return slot->type() == RewardEnum::Experience ? 0 : slot->type() == RewardEnum::Gold ? 1 : 2;
	};
	// Stable, so tiles of equal rank keep their order. showRewards counts in the order that this
	// leaves.
	std::ranges::stable_sort(m_rewards, {}, place);
	// Moving each to the end in turn puts the children in list order.
	for (const Ref<RewardSlot>& slot : m_rewards) slot->object()->setLastSibling();
}

void RewardHolder::showRewards(int i) {
	if (i >= getRewardSize()) {
		Log::warning("Reward Count out of range!");
		return;
	}
	const int places = static_cast<int>(m_positions.size());
	// With 3 places, tile 4 lands on place 1, from which tile 1 is hidden below.
	m_rewards[i]->fly(m_rewardChest->anchoredPosition(), m_positions[i % places]->anchoredPosition());
	m_rewards[i]->showAnim();
	if (i >= places) m_rewards[i - places]->hideAnim();
}
