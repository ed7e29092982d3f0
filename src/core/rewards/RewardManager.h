#pragma once

#include "core/buffs/ActiveBuff.h"
#include "core/rewards/Reward.h"
#include "core/rewards/RewardTables.h"
#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "hall/alchemy/AlchemyCraftables.h"

#include <memory>
#include <optional>
#include <vector>

class QuestType;
class Trait;

// Makes rewards and pays them. Paying never saves: whoever pays does so when all is paid.
class RewardManager {
public:
	// A special hero only comes with the next dialog. Heroes of contracts, outfits, plushies, honor and what events
	// count for themselves are given elsewhere. What the stores have no room for is lost.
	static void giveReward(const Reward& reward, bool showPopup = false);
	// The same for what the player has paid for in any way, of which nothing is lost. Guild tokens beyond the cap
	// become bought ones.
	static void givePaid(const Reward& reward);
	// A reward was given with `showPopup`.
	static inline Event<RewardEnum> OnShowReward;

	// What quests pay: RewardRolls.cpp

	static int CalcGold(const QuestType& quest);
	static int CalcExperience(const QuestType& quest);
	// All that a new quest on the board promises. Kinds of which there is only so much a day are taken from their
	// pools.
	static std::vector<Reward> getReward(const QuestType& quest);
	// The quest's rewards that don't depend on chance.
	static std::vector<Reward> getFixedRewards(const QuestType& quest);
	static void orderRewards(std::vector<Reward>& rewards);
	static std::vector<Reward> rollExtraRewards(int questLevel);
	// Nothing where the quest is too easy for it, or the day has brought enough.
	static std::optional<Reward> RewardInfoToReward(const RewardInfo& info, int questLevel);
	static std::optional<Reward> getRandomCatTicket(int questLevel);
	static std::optional<Reward> getDailySoul(int questLevel);
	// Null when the weekday has none.
	static const SoulInfo* getTodaySoul();
	// For quests that leave the board unplayed: what they took from today's pools.
	static void giveBackPooledRewards(const std::vector<Reward>& rewards);
	static bool isGuildToken(RewardEnum kind);

	// What the party and buffs add when a quest ends: RewardBonuses.cpp

	// Gamblers change the gold among the quest's own rewards.
	static std::vector<Reward> getBonusReward(const std::vector<Ref<Trait>>& traits, std::vector<Reward>& rewards);
	static std::vector<Reward> getBonusReward(const std::vector<std::unique_ptr<ActiveBuff>>& buffs);
	// Takes a charge from the buff that brought the reward, if one did.
	static void checkExtra(const Reward& reward);

	// A boost has helped a quest, at its start or by what it brought.
	static inline Event<AlchemyCraftables> OnBuffUsed;
};
