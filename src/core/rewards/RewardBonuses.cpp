#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "engine/base/Random.h"
#include "events/ZevrinEventManager.h"
#include "heroes/definitions/Trait.h"

#include <algorithm>

namespace {
// What a trait or a buff may add to a quest: one of these kinds. Who stands here twice may add twice.
struct Bonus {
	std::string_view id;
	int percent;
	std::vector<RewardEnum> kinds;
};

const std::array traitBonuses{
    Bonus{"keeneyes", 5, {RewardEnum::Gem}},
    Bonus{"golddigger", 5, {RewardEnum::RareMetal}},
    Bonus{"woodchopper", 5, {RewardEnum::RareWood}},
    Bonus{"threadspinner", 5, {RewardEnum::RareCloth}},
    Bonus{"spark", 5, {RewardEnum::SoulRed}},
    Bonus{"vigor", 5, {RewardEnum::SoulGreen}},
    Bonus{"glow", 5, {RewardEnum::SoulBlue}},
    Bonus{"fiery", 5, {RewardEnum::SoulRedRare}},
    Bonus{"radiant", 5, {RewardEnum::SoulGreenRare}},
    Bonus{"luminous", 5, {RewardEnum::SoulBlueRare}},
    Bonus{"flamebringer", 20, {RewardEnum::SoulRedRare, RewardEnum::SoulGreenRare, RewardEnum::SoulBlueRare}},
    Bonus{"lootbringer", 15, {RewardEnum::RareCloth}},
    Bonus{"lootbringer", 15, {RewardEnum::RareMetal}},
    Bonus{"lootbringer", 15, {RewardEnum::RareWood}},
};

const std::array buffBonuses{
    Bonus{"DiamondLens", 5, {RewardEnum::Gem}},
    Bonus{"WoodAxe", 5, {RewardEnum::RareWood}},
    Bonus{"MetalPickaxe", 5, {RewardEnum::RareMetal}},
    Bonus{"SilkSpool", 5, {RewardEnum::RareCloth}},
    Bonus{"EmberLantern", 10, {RewardEnum::SoulRed, RewardEnum::SoulGreen, RewardEnum::SoulBlue}},
    Bonus{"EmberBeacon", 10, {RewardEnum::SoulRedRare, RewardEnum::SoulGreenRare, RewardEnum::SoulBlueRare}},
};

bool happens(int percent) { return Random::shared().range(0, 100) < percent; }

template<class Bonuses> std::vector<RewardEnum> roll(const Bonuses& bonuses, std::string_view id) {
	std::vector<RewardEnum> kinds;
	for (const Bonus& bonus : bonuses) {
		if (bonus.id == id && happens(bonus.percent)) kinds.push_back(Random::shared().pick(bonus.kinds));
	}
	return kinds;
}

Reward fromTrait(RewardEnum kind) { return Reward(0, 1, 0, kind); }

// Adds a second reward for each one of these kinds that the quest brings anyway.
void duplicate(const std::vector<Reward>& rewards, std::initializer_list<RewardEnum> kinds,
               std::vector<Reward>& bonuses) {
	for (const Reward& reward : rewards) {
		if (std::ranges::find(kinds, reward.Type) != kinds.end()) bonuses.push_back(fromTrait(reward.Type));
	}
}

// Materials of a season may come twice. Each entry of the season's table is a chance.
void bless(const std::vector<Reward>& rewards, std::vector<Reward>& bonuses) {
	const auto tables = ZevrinEventManager::getRewardsForEvent();
	const auto isBlessed = [&](RewardEnum kind) {
		return std::ranges::any_of(tables, [&](const auto& table) {
			return std::ranges::any_of(table, [&](const RewardInfo& info) {
				return info.m_enum == kind && kind != RewardEnum::NONE && happens(15);
			});
		});
	};
	for (const Reward& reward : rewards) {
		if (!isBlessed(reward.Type)) continue;
		Log::debug("DIVINE BEING YAY DOUBLE EVENT MATERIALS");
		Reward& twin = bonuses.emplace_back(reward.copy());
		twin.traitAmount = reward.amount + reward.boostAmount;
		twin.amount = twin.boostAmount = 0;
	}
}

void gamble(std::vector<Reward>& rewards) {
	for (Reward& reward : rewards) {
		if (reward.Type != RewardEnum::Gold) continue;
		const float stake = 0.3f * reward.amount;
		if (happens(52)) {
			reward.traitAmount += stake;
		} else {
			reward.amount -= stake;
		}
	}
}
} // namespace

std::vector<Reward> RewardManager::getBonusReward(const std::vector<Ref<Trait>>& traits, std::vector<Reward>& rewards) {
	using enum RewardEnum;
	std::vector<Reward> bonuses;
	for (const Ref<Trait>& trait : traits) {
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
		if (!buff->activated) continue;
		for (const RewardEnum kind : roll(buffBonuses, buff->buffID))
			bonuses.emplace_back(0, 0, 1, kind).extra = buff->buffID;
	}
	return bonuses;
}

void RewardManager::checkExtra(const Reward& reward) {
	if (std::ranges::find(buffBonuses, reward.extra, &Bonus::id) == buffBonuses.end()) return;
	if (!Player::instance().m_buffManager.useCharge(reward.extra)) return;
	if (reward.extra == "DiamondLens") OnBuffUsed(AlchemyCraftables::Diamond_Lens);
}
