/*
 * Opens an outfit box: draws an outfit by its tickets, unlocks it or pays a consolation, and
 * counts the box. OnOpened fires last, so its listeners find the player already changed.
 */
#include "shop/outfits/OutfitBoxDraw.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "core/rewards/TicketRandomizer.h"
#include "shop/ShopItem.h"

namespace {
// The tickets are listed in the order of the outfits, so the index drawn is also the outfit's:
// index 1 is the second outfit.
const GarrisonSettings::BoxOutfit& drawOutfit() {
	const auto& outfits = GarrisonSettings::instance().m_boxOutfits;
	std::vector<int> tickets;
	for (const auto& outfit : outfits) tickets.push_back(outfit.tickets);
	return outfits.at(TicketRandomizer::Random(tickets));
}

Reward GiveDuplicateReward() {
	const GarrisonSettings& settings = GarrisonSettings::instance();
	// The gold box isn't marked as bought until after the draw, so its own duplicate still pays
	// from the gold list. Boxes opened later that week pay from the gem list.
	const auto& rewards = Player::instance().garrison.hasBoughtGoldOutfitBox() ? settings.m_duplicateOutfitRewardsGem
	                                                                           : settings.m_duplicateOutfitRewardsGold;
	const Reward& reward = Random::shared().pick(rewards);
	RewardManager::givePaid(reward);
	return reward;
}

void unlock(const GarrisonSettings::BoxOutfit& outfit) {
	Player::instance().garrison.addUnlockedBoxOutfit(outfit.id);
	Player::instance().notifManager.setPartUnlockedBy(outfit.id, outfit.partType);
}
} // namespace

void OutfitBoxDraw::open(const ShopItem& box) {
	GarrsionData& garrison = Player::instance().garrison;
	// Comes first, because the choice of consolation depends on whether this week's gold box was
	// bought.
	garrison.GoldOutfitBoxReset();
	OutfitBoxDraw draw{drawOutfit(), {}};
	if (garrison.hasUnlockedBoxOutfit(draw.outfit.id)) {
		draw.duplicateReward = GiveDuplicateReward();
	} else {
		unlock(draw.outfit);
	}
	if (box.priceType == ShopItem::Currency::Basic) garrison.GoldOutfitBoxBought();
	++Player::instance().stats().boxOpens.outfitBox;
	OnOpened(draw);
}
