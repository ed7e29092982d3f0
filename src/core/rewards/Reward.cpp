/*
 * Checks rewards that are defined in data, and builds and copies them. The rule makes sure that
 * the ids in extra lead to existing assets, and which assets those are depends on the reward's
 * type. copy and part work on a copy and leave the original as it was.
 */
#include "core/rewards/Reward.h"

#include "core/rewards/RewardManager.h"
#include "engine/assets/Rules.h"
#include "heroes/definitions/CatOutfit.h"
#include "heroes/definitions/CatType.h"
#include "shop/ShopItem.h"

namespace {
// A special hero may stand behind its box and its contract.
const Rule<Reward> s_rewardRule([](const Reward& reward) {
	Rules::demand(reward.amount >= 0, joined("A reward can't be ", reward.amount));
	const bool isHero = reward.Type == RewardEnum::SpecialCat || reward.Type == RewardEnum::CatContract;
	// For "box:contract:cat" this takes "cat". Without a colon rfind returns npos, and adding 1
	// wraps to 0, so the whole text is the hero's id.
	if (isHero) Rules::demandAsset<CatType>(std::string_view(reward.extra).substr(reward.extra.rfind(':') + 1));
	// Only the text before the first colon is looked up as a shop item; a contract in the middle
	// isn't checked.
	if (isHero && reward.extra.find(':') != reward.extra.npos)
		Rules::demandAsset<ShopItem>(std::string_view(reward.extra).substr(0, reward.extra.find(':')));
	// The extra of an outfit may name the outfit itself or a shop item.
	if (reward.Type == RewardEnum::CatOutfit && !Assets::has<CatOutfit>(reward.extra))
		Rules::demandAsset<ShopItem>(reward.extra);
});
} // namespace

Reward::Reward(const QuestType& quest, RewardEnum type) : Type(type) {
	// Kinds other than gold and experience keep the amount 0.
	if (type == RewardEnum::Gold) amount = static_cast<float>(RewardManager::CalcGold(quest));
	if (type == RewardEnum::Experience) amount = static_cast<float>(RewardManager::CalcExperience(quest));
}

Reward Reward::copy() const {
	Reward copy = *this;
	copy.available = true;
	return copy;
}

Reward Reward::part(float share) const {
	Reward part = *this;
	// The pointers lead into the copy. A share of 0.25 turns an amount of 40 with a boost of 8
	// into 10 and 2; fractions stay.
	for (float* amount : {&part.amount, &part.boostAmount, &part.traitAmount, &part.subAmount}) *amount *= share;
	return part;
}
