#include "quests/party/RewardPreview.h"

#include "core/Player.h"
#include "events/ZevrinEventManager.h"
#include "heroes/definitions/Trait.h"

#include <algorithm>

namespace {
// What a buff or a trait may find on any quest.
struct Find {
	const char* source;
	const char* reward;
	const char* chance;
};
constexpr Find finds[] = {
    {"DiamondLens", "Gem", "5%"},
    {"WoodAxe", "RareWood", "5%"},
    {"MetalPickaxe", "RareMetal", "5%"},
    {"SilkSpool", "RareCloth", "5%"},
    {"EmberLantern", "SoulRed", "10%"},
    {"EmberBeacon", "SoulRareAll", "10%"},
    {"keeneyes", "Gem", "5%"},
    {"golddigger", "RareMetal", "5%"},
    {"woodchopper", "RareWood", "5%"},
    {"threadspinner", "RareCloth", "5%"},
    {"spark", "SoulRed", "5%"},
    {"vigor", "SoulGreen", "5%"},
    {"glow", "SoulBlue", "5%"},
    {"fiery", "SoulRedRare", "5%"},
    {"radiant", "SoulGreenRare", "5%"},
    {"luminous", "SoulBlueRare", "5%"},
    {"flamebringer", "SoulRareAll", "20%"},
    {"lootbringer", "RareMetal", "15%"},
    {"lootbringer", "RareWood", "15%"},
    {"lootbringer", "RareCloth", "15%"},
};

bool isRareMaterial(RewardEnum kind) {
	return kind == RewardEnum::RareMetal || kind == RewardEnum::RareWood || kind == RewardEnum::RareCloth;
}

// The traits that make more of what the quest brings anyway.
void previewGrowth(Ref<Trait> trait, const std::vector<Reward>& rewards, std::vector<RewardPreview>& previews) {
	const auto add = [&](RewardEnum kind, const char* text, bool isSure) {
		previews.push_back({std::string(enumText(kind)), text, isSure, trait, ""});
	};
	const auto brings = [&](RewardEnum kind) { return std::ranges::count(rewards, kind, &Reward::Type) > 0; };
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
		for (const Find& find : finds) {
			if (buff->activated && buff->buffID == find.source)
				previews.push_back({find.reward, find.chance, false, {}, buff->buffID});
		}
	}
	for (const Ref<Trait>& trait : traits) {
		for (const Find& find : finds) {
			if (trait->id == find.source) previews.push_back({find.reward, find.chance, false, trait, ""});
		}
		previewGrowth(trait, rewards, previews);
	}
	return previews;
}
