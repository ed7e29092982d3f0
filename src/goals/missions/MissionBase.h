#pragma once

#include "core/rewards/Reward.h"
#include "engine/data/Fields.h"
#include "hall/alchemy/AlchemyCraftables.h"

#include <string>

// What a mission counts.
ENUM(MissionType, NONE, Currency, Quest, Upgrade, Cat, Alchemy, Enemy, Action, BattleItem, Buff, Trigger, SIZE)

// A mission as authors write it: what to do how often, and what that brings.
class MissionBase {
public:
	CLASS_ENUM(QuestType, NONE, Normal, Story, Event, Tutorial, SIZE)
	CLASS_ENUM(UpgradeType, NONE, Sleephall, QuestBoard, MetalStation, WoodStation, ClothStation, GarrisonLevelUp,
	           CatLevelUp, WhiskersLevelUp, MightyLevelUp, ZenLevelUp, EvolveCat, SIZE)
	CLASS_ENUM(CatType, NONE, Common, Rare, Mythic, SIZE)
	CLASS_ENUM(EnemyType, NONE, Boars, Bears, Bats, Frogs, Rats, SIZE)

	// Texts that m_ExtraStr may hold.
	struct ActionStrings {
		static constexpr const char* Minigame = "minigame";
		static constexpr const char* DailyQuest = "dailyquest";
		static constexpr const char* CustomizeCat = "customizecat";
		static constexpr const char* CollectCalendar = "collectcalendar";
		static constexpr const char* MarketExchange = "marketexchange";
	};
	struct UpgradeStrings {
		static constexpr const char* SpecificCatLevel = "specific_cat_level";
		static constexpr const char* SpecificEvolveRank = "specific_evolve_rank";
	};
	struct CurrencyStrings {
		static constexpr const char* CurrencySpend = "currency_spend";
	};

	virtual ~MissionBase() = default;

	// What the player is asked to do, in their language.
	std::string headline() const;
	// The same goal under another id, without text or reward.
	MissionBase goalAs(int id) const;
	bool rewardsHero() const;
	Reward reward() const { return {static_cast<float>(m_RewardAmount), m_RewardType}; }

	bool m_prewarm = false; // begins with what was gained beyond earlier targets
	int m_id = 0;
	int m_amount = 0;
	std::string m_description; // in the sheet Game; "[VAL]" stands for the amount
	MissionType m_type = MissionType::NONE;
	RewardEnum m_CurrencyMissionRewardType = RewardEnum::RareMetal;
	QuestType m_QuestType = QuestType::NONE;
	UpgradeType m_UpgradeType = UpgradeType::NONE;
	CatType m_CatType = CatType::NONE;
	AlchemyCraftables m_AlchemyType = AlchemyCraftables::None;
	EnemyType m_EnemyType = EnemyType::NONE;
	std::string m_ExtraStr;
	RewardEnum m_RewardType = RewardEnum::RareMetal;
	int m_RewardAmount = 0;
	std::string m_rewardString; // which hero, or which part of the avatar

	FIELDS(MissionBase, m_prewarm, m_id, m_amount, m_description, m_type, m_CurrencyMissionRewardType, m_QuestType,
	       m_UpgradeType, m_CatType, m_AlchemyType, m_EnemyType, m_ExtraStr, m_RewardType, m_RewardAmount,
	       m_rewardString)
};
