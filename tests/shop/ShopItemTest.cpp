/*
 * Checks the shop's assets and settings against one another, and plays one purchase through. Three
 * of the tests walk over loaded data and name the id or amount that breaks a rule, so new assets
 * are covered without a change here. The purchase test alone alters the garrison.
 */
#include "shop/ShopItem.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/settings/GarrisonSettings.h"
#include "quests/reputation/ReputationSettings.h"
#include "services/store/StorePrices.h"
#include "tests/GameTest.h"

#include <limits>
#include <map>

namespace {
class ShopItemTest : public GameTest {};

void expectPart(const std::string& id, CustomizePart kind) {
	EXPECT_NE(PlayerCatSpriteDatabase::instance().GetPartFromUnlockableId(id, kind), "") << id;
}
} // namespace

TEST_F(ShopItemTest, EveryUpgradeCanBeReached) {
	const std::vector<int>& room = GarrisonSettings::instance().m_CommonFull;
	for (const Ref<ShopItem>& item : Assets::all<ShopItem>()) {
		EXPECT_TRUE(item->requsitBuy.empty() || Assets::has<ShopItem>(item->requsitBuy)) << item->id();
		// A station's upgrade to level n is held to entry n - 1, so level 2 may cost at most
		// room[1] of each material. Anything else is held to the last entry.
		const bool isStation = item->upgradeLevel > 0 && item->upgradeType != UpgradeType::Sleephall;
		const int most = isStation ? room.at(item->upgradeLevel - 1) : room.back();
		for (const QuestMaterial& material : item->m_materialCost) EXPECT_LE(material.cost, most) << item->id();
	}
}

TEST_F(ShopItemTest, NoPackCostsMoreThanSmallerOnesThatHoldAsMuch) {
	std::map<std::pair<CurrencyType, ShopItem::Currency>, std::map<int, double>> prices; // of one, by the pack's amount
	for (const Ref<ShopItem>& item : Assets::all<ShopItem>()) {
		if (item->purchasableType != ShopItem::PurchasableType::Currency || item->currencyAmount == 0) continue;
		const int price = item->isCash() ? StorePrices::instance().price(item->SKU).value() : item->price;
		// The price of one unit, in double so that nothing is cut off: 250 for 200 is 1.25. The
		// inner map sorts by amount, which the loop below relies on.
		prices[{item->currencyType, item->priceType}][item->currencyAmount] = price * 1.0 / item->currencyAmount;
	}
	for (const auto& [kind, packs] : prices) {
		double least = std::numeric_limits<double>::max();
		for (const auto& [amount, price] : packs) {
			EXPECT_LT(price, least) << enumText(kind.first) << " " << amount;
			least = price;
		}
	}
}

TEST_F(ShopItemTest, TakesItsPriceOnlyFromWhoHasIt) {
	const auto upgrade = Assets::find<ShopItem>("upgrade.metal.level2");
	garrison().setGold(upgrade->price);
	garrison().setAmount(RewardEnum::Wood, 1000);
	upgrade->Buy();
	EXPECT_EQ(garrison().MetalLevel(), 0) << "there is no cloth";

	garrison().setAmount(RewardEnum::Cloth, upgrade->m_materialCost[1].cost);
	upgrade->Buy();
	EXPECT_EQ(garrison().MetalLevel(), 1);
	// Neither may be left over. Had the refused purchase already taken the gold, the second one
	// would have failed.
	EXPECT_EQ(garrison().Gold() + garrison().amount(RewardEnum::Cloth), 0);
	EXPECT_TRUE(upgrade->isBought());
}

TEST_F(ShopItemTest, PartsOfTheAvatarThatAreGivenExist) {
	for (const auto& outfit : GarrisonSettings::instance().m_boxOutfits) expectPart(outfit.id, outfit.partType);
	for (const auto& guild : ReputationSettings::instance().m_guilds) {
		for (const ReputationReward& reward : guild.m_rewards) {
			if (reward.rewardType == ReputationReward::ReputationRewardType::PlayerItem)
				expectPart(reward.rewardId, reward.playerCatPartType);
		}
	}
}
