/*
 * Keeps the goods of two bundles in the player's data, times the special offer and grants what a
 * bundle holds. supplySpecialOffer fills the offer, and the first getSpecialOfferRewards starts it
 * by setting the index and the end time, and saves. From then on isSpecialOfferOpen goes by the
 * clock. bringsHero reads the goods directly, so asking it doesn't start the offer.
 */
#include "shop/offers/SmartFlowUtils.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/RewardManager.h"
#include "engine/assets/Rules.h"
#include "heroes/definitions/CatType.h"
#include "shop/gifts/HeroGift.h"

#include <algorithm>

LISTED(SpecialOfferSettings)

namespace {
const Rule<SmartFlowReward> s_offerRule([](const SmartFlowReward& reward) {
	Rules::demandAsset<CatType>(reward.extraInfo);
});
} // namespace

void SmartFlowUtils::supplySpecialOffer() {
	Player& player = Player::instance();
	const auto& settings = Assets::settings<SpecialOfferSettings>();
	// Goods that are already there are kept, so a running offer isn't changed by new settings.
	if (player.m_smartFlowRewards.empty() && player.garrison.Level() >= settings.m_level)
		player.m_smartFlowRewards = settings.m_rewards;
}

bool SmartFlowUtils::isSpecialOfferOpen() {
	const Player& player = Player::instance();
	if (player.m_smartFlowRewards.empty() || player.garrison.hasBought(SpecialOfferItem)) return false;
	// The end time means nothing before the start, so an offer that hasn't begun counts as open
	// without a look at it.
	return !hasSpecialOfferStarted() || ZevrinTimeWrapper::Now() < specialOfferEnd();
}

bool SmartFlowUtils::hasSpecialOfferStarted() { return Player::instance().m_smartFlowOfferIndex > 0; }

DateTime SmartFlowUtils::specialOfferEnd() {
	// A fresh offer runs for a day at most, so a day from now is the latest end that makes sense.
	return ZevrinTimeWrapper::CutBack(Player::instance().m_smartFlowOfferEndTime, ZevrinTimeWrapper::Now().addDays(1));
}

const SmartFlowUtils::Rewards& SmartFlowUtils::getSpecialOfferRewards() {
	Player& player = Player::instance();
	if (!hasSpecialOfferStarted()) {
		constexpr int sunday = 0;
		const DateTime now = ZevrinTimeWrapper::Now();
		player.m_smartFlowOfferIndex = 1;
		// Started on a Tuesday at 15:00, it ends on Wednesday at 15:00. Started on a Sunday at
		// 15:00, it counts from that day's midnight and so ends 9 hours later, at 0:00 on Monday.
		player.m_smartFlowOfferEndTime = (now.dayOfWeek() == sunday ? now.date() : now).addDays(1);
		Player::Save(false);
	}
	return player.m_smartFlowRewards;
}

const SmartFlowUtils::Rewards& SmartFlowUtils::getRetentionRewards() { return Player::instance().m_retentionRewards; }

bool SmartFlowUtils::bringsHero(const std::string& itemId) {
	if (itemId != SpecialOfferItem && itemId != RetentionItem) return false;
	const Rewards& goods = itemId == RetentionItem ? getRetentionRewards() : Player::instance().m_smartFlowRewards;
	return std::ranges::count(goods, RewardEnum::SpecialCat, &SmartFlowReward::rewardType) > 0;
}

// An entry's rewardType takes precedence: alchemyType is read only where that is NONE, and an
// entry with neither gives nothing. The hero waits until the loop is over, so the other goods are
// granted first.
void SmartFlowUtils::give(const Rewards& rewards) {
	std::string hero;
	for (const SmartFlowReward& reward : rewards) {
		if (reward.rewardType == RewardEnum::SpecialCat) {
			hero = reward.extraInfo;
		} else if (reward.rewardType != RewardEnum::NONE) {
			RewardManager::givePaid(Reward(static_cast<float>(reward.amount), reward.rewardType));
		} else if (reward.alchemyType != AlchemyCraftables::None) {
			ZevUtil::setCraftable(reward.alchemyType, reward.amount);
		}
	}
	if (!hero.empty()) HeroGift::giveWithBed(hero);
}
