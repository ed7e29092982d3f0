/*
 * Keeps track of the reward with two flags, one for the purchase and one for the claim, and hands
 * everything out in claim().
 */
#include "shop/gifts/FirstPurchaseReward.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "shop/gifts/HeroGift.h"

bool FirstPurchaseReward::isWaiting() {
	const GarrsionData& garrison = Player::instance().garrison;
	return garrison.hasMadeFirstPurchaseRewardBuy && !garrison.hasClaimedFirstPurchaseReward;
}

std::vector<Reward> FirstPurchaseReward::amounts() {
	return {
	    {10000, RewardEnum::Gold}, {100, RewardEnum::Gem}, {10, Player::instance().garrison.firstPurchaseRewardEmber}};
}

void FirstPurchaseReward::claim() {
	using enum RewardEnum;
	if (!isWaiting()) return;
	GarrsionData& garrison = Player::instance().garrison;
	// Set before anything is given, so that a second claim stops at isWaiting().
	garrison.hasClaimedFirstPurchaseReward = true;
	for (const Reward& reward : amounts()) RewardManager::givePaid(reward);
	for (const RewardEnum material : {Wood, Cloth, Metal, RareWood, RareCloth, RareMetal})
		garrison.add(material, garrison.capacity(material)); // fills the stores, whatever they hold
	// Comes last because it also saves the player, and with that the flag and the goods above.
	HeroGift::give(garrison.firstPurchaseRewardCat);
}
