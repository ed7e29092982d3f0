/*
 * Rolls the extra rewards that traits and active buffs add to a quest. Most chances stand in two
 * tables, which roll goes through by the id of the trait or buff, while a few traits have code of
 * their own that looks at the quest's rewards. Bonuses are returned as a separate list, with their
 * size in traitAmount or boostAmount and not in amount, so that their source can be told; the
 * gambler alone changes the given rewards. A buff's bonus also carries the buff's id in extra, by
 * which checkExtra later uses up a charge.
 */
#include "core/Player.h"
#include "core/rewards/RewardBonus.h"
#include "core/rewards/RewardManager.h"
#include "engine/base/Random.h"
#include "events/ZevrinEventManager.h"
#include "heroes/definitions/Trait.h"

#include <algorithm>

namespace {
// The tables below copy these lists while the program starts, so they must be defined above them.
const std::vector embers{RewardEnum::SoulRed, RewardEnum::SoulGreen, RewardEnum::SoulBlue};
const std::vector rareEmbers{RewardEnum::SoulRedRare, RewardEnum::SoulGreenRare, RewardEnum::SoulBlueRare};

// Each entry is rolled on its own. The lootbringer has three at 15 percent and may bring none,
// one, two or all three materials, whereas the flamebringer has a single roll of 20 percent and
// brings one of the rare embers.
const std::array traitBonuses{
    RewardBonus{"keeneyes", 5, {RewardEnum::Gem}},
    RewardBonus{"golddigger", 5, {RewardEnum::RareMetal}},
    RewardBonus{"woodchopper", 5, {RewardEnum::RareWood}},
    RewardBonus{"threadspinner", 5, {RewardEnum::RareCloth}},
    RewardBonus{"spark", 5, {RewardEnum::SoulRed}},
    RewardBonus{"vigor", 5, {RewardEnum::SoulGreen}},
    RewardBonus{"glow", 5, {RewardEnum::SoulBlue}},
    RewardBonus{"fiery", 5, {RewardEnum::SoulRedRare}},
    RewardBonus{"radiant", 5, {RewardEnum::SoulGreenRare}},
    RewardBonus{"luminous", 5, {RewardEnum::SoulBlueRare}},
    RewardBonus{"flamebringer", 20, rareEmbers, "SoulRareAll"},
    RewardBonus{"lootbringer", 15, {RewardEnum::RareMetal}},
    RewardBonus{"lootbringer", 15, {RewardEnum::RareWood}},
    RewardBonus{"lootbringer", 15, {RewardEnum::RareCloth}},
};

const std::array buffBonuses{
    RewardBonus{"DiamondLens", 5, {RewardEnum::Gem}},
    RewardBonus{"WoodAxe", 5, {RewardEnum::RareWood}},
    RewardBonus{"MetalPickaxe", 5, {RewardEnum::RareMetal}},
    RewardBonus{"SilkSpool", 5, {RewardEnum::RareCloth}},
    RewardBonus{"EmberLantern", 10, embers},
    RewardBonus{"EmberBeacon", 10, rareEmbers, "SoulRareAll"},
};

bool happens(int percent) { return Random::shared().range(0, 100) < percent; }

std::vector<RewardEnum> roll(std::span<const RewardBonus> bonuses, std::string_view source) {
	std::vector<RewardEnum> kinds;
	for (const RewardBonus& bonus : bonuses) {
		// The chance is drawn before the kind, so an entry yields at most one reward however many
		// kinds it lists.
		if (bonus.source == source && happens(bonus.percent)) kinds.push_back(Random::shared().pick(bonus.kinds));
	}
	return kinds;
}

Reward fromTrait(RewardEnum kind) { return Reward(0, 1, 0, kind); }

// Adds a second reward for each one of these kinds that the quest brings anyway.
void duplicate(const std::vector<Reward>& rewards, std::initializer_list<RewardEnum> kinds,
               std::vector<Reward>& bonuses) {
	for (const Reward& reward : rewards) {
		// The second reward is a single unit, whatever the size of the first: 5 gems bring 1 more.
		// bonuses must be another list than rewards, because adding to the list that is being
		// walked could move it.
		if (std::ranges::find(kinds, reward.Type) != kinds.end()) bonuses.push_back(fromTrait(reward.Type));
	}
}

// Materials of a season may come twice. Each entry of the season's table is a chance.
void bless(const std::vector<Reward>& rewards, std::vector<Reward>& bonuses) {
	const auto tables = ZevrinEventManager::getRewardsForEvent();
	const auto isBlessed = [&](RewardEnum kind) {
		return std::ranges::any_of(tables, [&](const auto& table) {
			return std::ranges::any_of(table, [&](const RewardInfo& info) {
				// The roll comes last, so that it is made for matching entries alone. any_of stops
				// at the first success: a kind with two entries has a chance of 1 - 0.85 * 0.85,
				// about 28 percent, but still gets just one twin.
				return info.m_enum == kind && kind != RewardEnum::NONE && happens(15);
			});
		});
	};
	for (const Reward& reward : rewards) {
		if (!isBlessed(reward.Type)) continue;
		Log::debug("DIVINE BEING YAY DOUBLE EVENT MATERIALS");
		// copy makes the twin available, so it is paid even where the reward itself is withheld.
		Reward& twin = bonuses.emplace_back(reward.copy());
		// An amount of 10 with a boost of 2 gives a twin with 12 from the trait. What traits added
		// to the first isn't doubled.
		twin.traitAmount = reward.amount + reward.boostAmount;
		twin.amount = twin.boostAmount = 0;
	}
}

void gamble(std::vector<Reward>& rewards) {
	for (Reward& reward : rewards) {
		if (reward.Type != RewardEnum::Gold) continue;
		// With 100 gold the stake is 30: a win adds 30 as a trait's bonus, a loss leaves 70. A
		// second gambler then stakes 30 percent of the remaining amount, 21 after that loss, but
		// again 30 after a win, which doesn't raise amount.
		const float stake = 0.3f * reward.amount;
		if (happens(52)) {
			reward.traitAmount += stake;
		} else {
			reward.amount -= stake;
		}
	}
}
} // namespace

std::span<const RewardBonus> RewardBonus::ofTraits() { return traitBonuses; }
std::span<const RewardBonus> RewardBonus::ofBuffs() { return buffBonuses; }

std::vector<Reward> RewardManager::getBonusReward(const std::vector<Ref<Trait>>& traits, std::vector<Reward>& rewards) {
	using enum RewardEnum;
	std::vector<Reward> bonuses;
	for (const Ref<Trait>& trait : traits) {
		// A trait that occurs several times in the list rolls each time. Traits without a table
		// entry get nothing here and are handled by the lines that follow.
		for (const RewardEnum kind : roll(traitBonuses, trait->id)) bonuses.push_back(fromTrait(kind));
		if (trait->id == "duplicator") duplicate(rewards, {Gem}, bonuses);
		if (trait->id == "dualism") duplicate(rewards, {RareCloth, RareMetal, RareWood}, bonuses);
		if (trait->id == "divinebeing") bless(rewards, bonuses);
	}
	// Gamblers come last, so that the others count what the quest brought.
	for (const Ref<Trait>& trait : traits) {
		if (trait->id == "gambler") gamble(rewards);
	}
	return bonuses;
}

std::vector<Reward> RewardManager::getBonusReward(const std::vector<std::unique_ptr<ActiveBuff>>& buffs) {
	std::vector<Reward> bonuses;
	for (const auto& buff : buffs) {
		// A buff that isn't activated neither rolls nor costs a charge here. Charges aren't
		// touched in this method at all; that is left to checkExtra.
		if (!buff->activated) continue;
		for (const RewardEnum kind : roll(buffBonuses, buff->buffID))
			bonuses.emplace_back(0, 0, 1, kind).extra = buff->buffID;
	}
	return bonuses;
}

void RewardManager::checkExtra(const Reward& reward) {
	// extra may also hold the ids of a special hero or an outfit. Those aren't in the buff table
	// and end here, before any charge is asked for.
	if (std::ranges::find(buffBonuses, reward.extra, &RewardBonus::source) == buffBonuses.end()) return;
	// Without a charge used, nobody is told that the buff was.
	if (!Player::instance().m_buffManager.useCharge(reward.extra)) return;
	if (reward.extra == "DiamondLens") OnBuffUsed(AlchemyCraftables::Diamond_Lens);
}
