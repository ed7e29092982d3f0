/*
 * Ties the day counting of MonthlyCard to the player's two gem card fields and pays through
 * RewardManager. The card holds references, so takeDay on a temporary still changes the player's
 * record.
 */
#include "shop/cards/GemMonthlyCardManager.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "core/settings/GarrisonSettings.h"

MonthlyCard GemMonthlyCardManager::card() {
	Player& player = Player::instance();
	return {player.m_gemMonthlyCardSmallLastTime, player.m_gemMonthlyCardSmallDayAmount};
}

Reward GemMonthlyCardManager::rewardOfDay(int day) {
	const GarrisonSettings& settings = GarrisonSettings::instance();
	const int gems = day <= 0 ? settings.firstSmallMonthlyGemAmount : settings.smallMonthlyGemAmount;
	return {static_cast<float>(gems), RewardEnum::Gem};
}

void GemMonthlyCardManager::Claim() {
	// Must be read before takeDay, which raises daysClaimed: the first claim asks for day 0 and
	// its own amount, but afterwards it would ask for day 1.
	const Reward reward = rewardOfDay(card().daysClaimed());
	if (!card().takeDay()) return;
	Log::info("Player.instance.m_gemMonthlyCardSmallDayAmount ", card().daysLeft());
	RewardManager::giveReward(reward);
	Player::Save(false);
}
