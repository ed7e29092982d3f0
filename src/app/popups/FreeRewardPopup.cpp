/*
 * Shows a gift and hands it over on claiming.
 */
#include "app/popups/FreeRewardPopup.h"

#include "core/rewards/RewardManager.h"
#include "rewards/RewardHolder.h"

LISTED(FreeRewardPopup)

void FreeRewardPopup::Show(Action<> callback) {
	Show();
	m_hideCallback = callback;
	m_gift->createRewardSlot(m_reward);
}

void FreeRewardPopup::ClaimReward() {
	// A second claim after closing gives nothing.
	if (!isOpen()) return;
	RewardManager::giveReward(m_reward);
	Hide();
	m_hideCallback();
}
