/*
 * Shows rewards in a gift box and pays them when it is opened. The Show methods fill the box and
 * keep the callback, open gives what m_rewards holds, and Close saves before it calls back and
 * lets the box vanish.
 */
#include "core/rewards/RewardChestPopup.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "frame/StateManager.h"

LISTED(RewardChestPopup)

void RewardChestPopup::Show(const Reward& reward, Action<> onCloseCallback, bool giveReward, Ref<Sprite> sprite) {
	m_closeCallback = std::move(onCloseCallback);
	// With giveReward false m_rewards gains nothing, so the chest shows the reward but opening it
	// pays nothing.
	if (giveReward) m_rewards.push_back(reward);
	put(sprite ? sprite : icon(reward), reward.getFullAmount());
}

void RewardChestPopup::ShowSeveralRewards(const std::vector<Reward>& rewards, Action<> onCloseCallback,
                                          bool giveReward) {
	m_closeCallback = std::move(onCloseCallback);
	if (giveReward) m_rewards = rewards;
	for (const Reward& reward : rewards) put(icon(reward), reward.getFullAmount());
}

void RewardChestPopup::ShowOutfitBox(Ref<Sprite> reward, Action<> onCloseCallback) {
	m_closeCallback = std::move(onCloseCallback);
	put(reward);
	StateManager::instance().setState(StateEnum::Popup);
}

void RewardChestPopup::open() {
	for (const Reward& reward : m_rewards) RewardManager::giveReward(reward);
}

void RewardChestPopup::Close() {
	// Saved before the callback runs, so that the rewards are already kept whatever the callback
	// goes on to do.
	Player::Save(false);
	m_closeCallback();
	vanish();
}
