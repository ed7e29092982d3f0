/*
 * Lists the extras that active buffs and the party's traits may add to a quest's rewards, for
 * display. Buffs come first, then each trait with its entries from RewardBonus and the special
 * cases of previewGrowth(). An entry names either its trait or its buff as the source and leaves
 * the other empty.
 */
#include "quests/party/RewardPreview.h"

#include "core/Player.h"
#include "core/rewards/RewardBonus.h"
#include "events/ZevrinEventManager.h"
#include "heroes/definitions/Trait.h"

#include <algorithm>

namespace {
bool isRareMaterial(RewardEnum kind) {
	return kind == RewardEnum::RareMetal || kind == RewardEnum::RareWood || kind == RewardEnum::RareCloth;
}

// The traits that make more of what the quest brings anyway.
void previewGrowth(Ref<Trait> trait, const std::vector<Reward>& rewards, std::vector<RewardPreview>& previews) {
	const auto add = [&](RewardEnum kind, const char* text, bool isSure) {
		previews.push_back({std::string(enumText(kind)), text, isSure, trait, ""});
	};
	const auto brings = [&](RewardEnum kind) { return std::ranges::count(rewards, kind, &Reward::Type) > 0; };
	// Gems and gold get one entry per trait, however many such rewards there are; the loop below
	// adds one for each matching reward.
	if (trait->id == "duplicator" && brings(RewardEnum::Gem)) add(RewardEnum::Gem, "1", true);
	if (trait->id == "gambler" && brings(RewardEnum::Gold)) add(RewardEnum::Gold, "<b>±</b>30%", false);
	for (const Reward& reward : rewards) {
		if (trait->id == "dualism" && isRareMaterial(reward.Type)) add(reward.Type, "1", true);
		if (trait->id == "divinebeing" && ZevrinEventManager::isEventReward(reward.Type))
			add(reward.Type, "15%", false);
	}
}
} // namespace

std::vector<RewardPreview> RewardPreview::of(const std::vector<Ref<Trait>>& traits,
                                             const std::vector<Reward>& rewards) {
	std::vector<RewardPreview> previews;
	for (const auto& buff : Player::instance().m_buffManager.getBuffList()) {
		for (const RewardBonus& bonus : RewardBonus::ofBuffs()) {
			if (buff->activated && buff->buffID == bonus.source)
				previews.push_back({bonus.icon(), joined(bonus.percent, "%"), false, {}, buff->buffID});
		}
	}
	// A trait that is listed twice, as harmony does, gets its previews twice.
	for (const Ref<Trait>& trait : traits) {
		for (const RewardBonus& bonus : RewardBonus::ofTraits()) {
			if (trait->id == bonus.source)
				previews.push_back({bonus.icon(), joined(bonus.percent, "%"), false, trait, ""});
		}
		previewGrowth(trait, rewards, previews);
	}
	return previews;
}
