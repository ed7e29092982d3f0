/*
 * Holds the rules of guild reputation: how much experience a level takes, when the chest is ready
 * and which reward it holds. The queries about rewards go through listedRewards(), which leaves
 * out Dummy entries, and work with pointers into the settings' own lists, so those lists must not
 * be altered while a pointer is in use. GetRandomReward() narrows the list down, draws by weight
 * and keeps a count of duplicates in the player's record, which raises the chance of a new item
 * next time.
 */
#include "quests/reputation/ReputationSettings.h"

#include "avatar/PartRule.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/TicketRandomizer.h"
#include "engine/base/Random.h"
#include "heroes/definitions/CatType.h"

#include <algorithm>
#include <array>
#include <cmath>

LISTED(ReputationSettings)

namespace {
const Rule<ReputationReward> s_thanksRule([](const ReputationReward& reward) {
	using enum ReputationReward::ReputationRewardType;
	if (reward.rewardType == PlayerItem) demandPart(reward.rewardId, reward.playerCatPartType);
	if (reward.rewardType == SpecialCat) Rules::demandAsset<CatType>(reward.rewardId);
});

using GuildRewards = std::vector<const ReputationReward*>;

bool isPermanent(const ReputationReward* reward) { return reward->claimType == ReputationReward::ClaimType::Permanent; }

GuildRewards only(GuildRewards rewards, auto isWanted) {
	std::erase_if(rewards, [&](const ReputationReward* reward) { return !isWanted(reward); });
	return rewards;
}

GuildRewards listedRewards(const ReputationSettings& settings, Guild guild) {
	const auto entry = std::ranges::find(settings.m_guilds, guild, &GuildReputationSettings::m_guild);
	if (entry == settings.m_guilds.end()) return {};
	GuildRewards rewards;
	for (const ReputationReward& reward : entry->m_rewards) {
		if (reward.rewardType != ReputationReward::ReputationRewardType::Dummy) rewards.push_back(&reward);
	}
	return rewards;
}

// Null where there is nothing for that level.
const ReputationReward* drawByWeight(const GuildRewards& all, int level) {
	const GuildRewards rewards = only(all, [=](const ReputationReward* reward) { return reward->startLevel <= level; });
	std::vector<int> tickets;
	// The tickets stand in the order of the rewards, as the drawn index is used for both. A weight
	// of 10 from level 5 on with a modifier of 2 gives 10 + 2 * 3 = 16 at level 8; with a modifier
	// of -4 it would be -2 and is cut to 0.
	for (const ReputationReward* reward : rewards)
		tickets.push_back(std::max(0, reward->ticketAmount + reward->levelModifier * (level - reward->startLevel)));
	return rewards.empty() ? nullptr : rewards[TicketRandomizer::Random(tickets)];
}
} // namespace

bool ReputationReward::HasClaimed() const {
	return claimType == ClaimType::Permanent && Player::instance().garrison.hasClaimedReputationReward(rewardId);
}

RewardEnum ReputationReward::kindFrom(Guild guild) const {
	// Indexed by the guild's number, so the order must be that of Guild; at() throws for a number
	// outside 0 to 2.
	static constexpr std::array embers{RewardEnum::SoulGreen, RewardEnum::SoulBlue, RewardEnum::SoulRed};
	static constexpr std::array rareEmbers{RewardEnum::SoulGreenRare, RewardEnum::SoulBlueRare,
	                                       RewardEnum::SoulRedRare};
	switch (rewardType) {
	case ReputationRewardType::CommonEmber:
		return embers.at(static_cast<int>(guild));
	case ReputationRewardType::RareEmber:
		return rareEmbers.at(static_cast<int>(guild));
	case ReputationRewardType::Gem:
		return RewardEnum::Gem;
	case ReputationRewardType::RareTicket:
		return RewardEnum::CatTicketRare;
	case ReputationRewardType::MythicTicket:
		return RewardEnum::CatTicketMythic;
	default:
		return RewardEnum::Gold;
	}
}

// The curve is read at the share of the next level: with 50 levels, level 4 reads it at 5 / 50 =
// 0.1. At the top the level is capped, so the share stays 1.
int ReputationSettings::GetRequiredExp(int currentLevel) const {
	const float share =
	    1.0f / static_cast<float>(m_maxRepLevel) * static_cast<float>(std::min(currentLevel + 1, m_maxRepLevel));
	return static_cast<int>(std::nearbyint(m_expRequiredPerLevel(share)));
}

DateTime ReputationSettings::chestReadyTime() const {
	return Player::instance().m_repRewardOpenStartTime + TimeSpan::fromHours(m_hoursToCollectReward);
}

bool ReputationSettings::CanCollectReward() const { return chestReadyTime() <= ZevrinTimeWrapper::Now(); }

const ReputationReward* ReputationSettings::GetRandomReward(Guild guild) const {
	GarrsionData& garrison = Player::instance().garrison;
	int& duplicates = garrison.successiveDuplicateReputationRewards;
	const int level = ZevUtil::GetRepLevel(guild);
	// Things to keep skip the question of room, since kindFrom() would take them for gold.
	const GuildRewards all = only(listedRewards(*this, guild), [&](const ReputationReward* reward) {
		return isPermanent(reward) ||
		       garrison.hasRoomFor({{static_cast<float>(reward->rewardAmount), reward->kindFrom(guild)}});
	});
	const auto isNew = [](const ReputationReward* reward) { return isPermanent(reward) && !reward->HasClaimed(); };
	// After 4 rewards in a row without a new item, a modifier of 0.025 makes the chance 0.1. With
	// a count of 0 the roll is skipped, as a roll of 0 would otherwise win.
	const bool isLucky =
	    duplicates >= 1 && Random::shared().value() <= m_newItemChanceModifer * static_cast<float>(duplicates);

	const ReputationReward* drawn = drawByWeight(isLucky ? only(all, isNew) : all, level);
	// An item that the player has already, or a lucky draw with nothing new for this level, is
	// replaced by a consumable one, which counts as one more duplicate.
	if (!drawn || drawn->HasClaimed()) drawn = drawByWeight(only(all, std::not_fn(isPermanent)), level);
	if (drawn) duplicates = isPermanent(drawn) ? 0 : duplicates + 1;
	return drawn;
}

const ReputationReward* ReputationSettings::GetSpecificReward(Guild guild, const std::string& id) const {
	const GuildRewards rewards = listedRewards(*this, guild);
	// Neither the level nor an earlier claim counts here, and the first match wins.
	const auto found = std::ranges::find(rewards, id, &ReputationReward::rewardId);
	return found == rewards.end() ? nullptr : *found;
}

std::vector<int> ReputationSettings::GetAllRewardLevels(Guild guild) const {
	std::vector<int> levels;
	for (const ReputationReward* reward : listedRewards(*this, guild)) {
		if (std::ranges::count(levels, reward->startLevel) == 0) levels.push_back(reward->startLevel);
	}
	return levels;
}

std::vector<const ReputationReward*> ReputationSettings::GetAllRewardsAtLevel(int level, Guild guild) const {
	return only(listedRewards(*this, guild),
	            [=](const ReputationReward* reward) { return reward->startLevel == level; });
}

Guild ReputationSettings::getGuildFromRewardId(const std::string& rewardId) const {
	const auto giver = std::ranges::find_if(
	    m_guilds, [&](const GuildReputationSettings& entry) { return GetSpecificReward(entry.m_guild, rewardId); });
	return giver == m_guilds.end() ? Guild::NONE : giver->m_guild;
}
