#pragma once

#include "avatar/CustomizePart.h"
#include "core/garrison/Guild.h"
#include "core/rewards/RewardEnum.h"
#include "engine/assets/Assets.h"
#include "engine/base/Curve.h"
#include "engine/base/DateTime.h"
#include "engine/draw/Sprite.h"

// One of the thanks that a guild's chest may hold.
struct ReputationReward {
	CLASS_ENUM(ReputationRewardType, Gold, CommonEmber, RareEmber, Gem, PlayerItem, SpecialCat, RareTicket,
	           MythicTicket, Dummy, NONE)
	CLASS_ENUM(ClaimType, Consumable, Permanent)

	// Only what can be owned once is ever claimed for good.
	bool HasClaimed() const;
	// What a consumable one adds to. Each guild has embers of its own.
	RewardEnum kindFrom(Guild guild) const;

	ReputationRewardType rewardType = ReputationRewardType::Gold;
	int ticketAmount = 0;  // its weight when a reward is drawn,
	int startLevel = 0;    // from this level of the guild on,
	int levelModifier = 0; // and what each level above adds to it
	int rewardAmount = 0;
	std::string rewardId; // of a part of the avatar or of a hero
	ClaimType claimType = ClaimType::Consumable;
	CustomizePart playerCatPartType = CustomizePart::Base;
	Ref<Sprite> rewardSprite;

	FIELDS(ReputationReward, rewardType, ticketAmount, startLevel, levelModifier, rewardAmount, rewardId, claimType,
	       playerCatPartType, rewardSprite)
};

struct GuildReputationSettings {
	Guild m_guild = Guild::NONE;
	std::vector<ReputationReward> m_rewards;

	FIELDS(GuildReputationSettings, m_guild, m_rewards)
};

// What the three guilds ask for, and what they give in return.
class ReputationSettings : public Asset {
public:
	static const ReputationSettings& instance() { return Assets::settings<ReputationSettings>(); }

	// What a guild of that level needs for its next one.
	int GetRequiredExp(int currentLevel) const;

	// The one chest that is being opened.
	DateTime chestReadyTime() const;
	bool CanCollectReward() const;

	// Draws what a guild's chest holds, among what the stores have room for. The longer it has brought nothing to keep,
	// the likelier that becomes. Null only where a guild has no such reward for its level.
	const ReputationReward* GetRandomReward(Guild guild) const;

	// What the guilds give. Rewards of the type Dummy are never listed.
	const ReputationReward* GetSpecificReward(Guild guild, const std::string& id) const;
	std::vector<int> GetAllRewardLevels(Guild guild) const;
	std::vector<const ReputationReward*> GetAllRewardsAtLevel(int level, Guild guild) const;
	Guild getGuildFromRewardId(const std::string& rewardId) const;

	int m_maxRepTokens = 600; // earned ones; bought ones have no limit
	int m_maxRepLevel = 50;
	int m_minQuestLevel = 6;  // of the quests that the player prefers,
	int m_minGuildLevel = 20; // and of the garrison, before guilds have quests for it
	float m_questChance = 0.1f;
	float m_newItemChanceModifer = 0.025f; // for each reward in a row that wasn't a new one
	Curve m_expRequiredPerLevel;           // over the share of the highest level
	float m_hoursToCollectReward = 24;
	int m_minInstantGemCost = 1, m_maxInstantGemCost = 50;
	std::vector<GuildReputationSettings> m_guilds; // in the order of Guild

	FIELDS(ReputationSettings, m_maxRepTokens, m_maxRepLevel, m_minQuestLevel, m_minGuildLevel, m_questChance,
	       m_newItemChanceModifer, m_expRequiredPerLevel, m_hoursToCollectReward, m_minInstantGemCost,
	       m_maxInstantGemCost, m_guilds)
};
