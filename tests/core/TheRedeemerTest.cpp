#include "core/rewards/TheRedeemer.h"
#include "core/rewards/KindOf.h"
#include "core/settings/GarrisonSettings.h"
#include "events/ZevrinEventManager.h"
#include "services/store/StorePrices.h"
#include "shop/ShopItem.h"
#include "tests/GameTest.h"

#include <algorithm>

namespace {
// All that a purchase may change, by name.
using Possessions = std::map<std::string, int>;

class TheRedeemerTest : public GameTest {
protected:
	void SetUp() override {
		GameTest::SetUp();
		startAnew();
	}

	// In the middle of winter, with a butterfly that offers a face.
	void startAnew() {
		Clock::set(DateTime(2026, 12, 10, 12));
		Player::Load("{}");
		Player::instance().tutManager.m_isTutorial = false;
		Player::instance().m_currentButterflyStringId = "playercat_face_MonarchEyes_Yellow";
	}

	Possessions possessions() {
		Player& player = Player::instance();
		GarrsionData& own = garrison();
		Possessions all{{"level booster", own.LevelBooster()},
		                {"VIP days", player.vipManager.daysRemaining()},
		                {"VIP level", player.vipManager.level()},
		                {"VIP tokens", player.vipManager.tokens()},
		                {"battle energy", static_cast<int>(player.battleEnergy)},
		                {"Whiskers", own.BoughtWhiskersTokens()},
		                {"Mighty", own.BoughtMightyTokens()},
		                {"Zen", own.BoughtZenTokens()},
		                {"sleep hall", own.SleepHallLevel()},
		                {"quest board", own.QuestBoardLevel()},
		                {"metal station", own.MetalLevel()},
		                {"wood station", own.WoodLevel()},
		                {"cloth station", own.ClothLevel()},
		                {"days of gems", player.m_gemMonthlyCardSmallDayAmount},
		                {"days of tokens", player.m_tokenMonthlyCardDayAmount},
		                {"premium pass", player.specialMissionManager.ActivePremium()}};
		for (int kind = 0; kind < static_cast<int>(RewardEnum::SIZE); ++kind) {
			const auto counted = static_cast<RewardEnum>(kind);
			if (GarrsionData::counts(counted)) all[enumText(counted)] = own.amount(counted);
		}
		for (const auto& buff : player.m_buffManager.getBuffList()) all[buff->buffID] = 1;
		for (const auto& [part, kind] : player.notifManager.getUnlockedParts()) all[joined(kind, " ", part)] = 1;
		for (const char* ofVipLevel : {"Outfit Patron_Purple", "Face Starry_Purple"}) all.erase(ofVipLevel);
		for (const auto& [event, heroes] : player.m_eventIAPCatBuffs) all["season's heroes"] += heroes;
		for (const Ref<CatData>& hero : player.cats.getAllCats()) ++all[hero->catTypeID];
		return all;
	}

	// "Gem 180, billie_common 1"
	std::string gains(const std::string& purchase) {
		const Possessions before = possessions();
		EXPECT_TRUE(TheRedeemer::Redeem(purchase));
		std::string text;
		for (const auto& [name, amount] : possessions()) {
			const auto had = before.find(name);
			const int gained = amount - (had == before.end() ? 0 : had->second);
			if (gained != 0) text += joined(text.empty() ? "" : ", ", name, " ", gained);
		}
		return text;
	}
};
} // namespace

TEST_F(TheRedeemerTest, GivesWhatWasBought) {
	using enum RewardEnum;
	const std::string wood = joined(GarrisonSettings::instance().m_CommonFull[0]);
	const std::string rareMetal = joined(GarrisonSettings::instance().m_RareFull[0]);
	const struct {
		const char* purchase;
		std::string goods;
	} purchases[]{
	    {"currency.gold.small", "Gold 3000"},
	    {"sku.tw.gems.small", "Gem 36, VIP tokens 300"},
	    {"sku.tw.levelboost.small", "VIP level 1, VIP tokens 100, level booster 2"},
	    {"sku.tw.tokens.whiskersmall", "VIP tokens 100, Whiskers 6"},
	    {"vipTicketsFree", "VIP days 3"},

	    {"upgrade.sleephall.level1", "sleep hall 1"},
	    {"upgrade.cloth.level10", "cloth station 9"},
	    {"upgrade.questboard.level5", "battle energy 200, quest board 4"},

	    {"sku.tw.materialbundle.wood", "VIP tokens 200, Wood " + wood},
	    {"sku.tw.materialbundle.metalrare", "RareMetal " + rareMetal + ", VIP level 2, VIP tokens 250"},
	    {"sku.tw.gems.monthlycard.small", "VIP level 1, days of gems 30"},
	    {"sku.tw.tokens.monthlycard", "VIP level 1, days of tokens 30"},
	    {"sku.tw.subscription.doublegoldexp", "DoubleGoldDoubleExp 1, VIP level 1, VIP tokens 500"},
	    {"PremiumEventPass", "premium pass 1"},
	    {"playercat_butterfly_face", "Face MonarchEyes_Yellow 1"},
	    {"sku.tw.bundle.event.lunarenvelope", "Lunar_Envelope 1200, VIP tokens 200"},
	    {"sku.tw.bundle.event.smallmat",
	     "VIP level 1, VIP tokens 100, Winter_ChristmasGift 20, Winter_Gingerbread 500, "
	     "Winter_Polkagris 500, Winter_Snowball 500"},

	    {"sku.tw.bundle.essentialpack.v2", "Gold 10000, SoulGreen 10, VIP tokens 200, barley_common 1"},
	    {"sku.tw.bundle.starterpack", "CatTicketRare 2, Gem 180, SoulBlue 4, SoulBlueRare 2, SoulGreen 4, "
	                                  "SoulGreenRare 2, SoulRed 4, SoulRedRare 2, VIP level 1, VIP tokens 200, "
	                                  "billie_common 1"},
	    {"sku.tw.bundle.event.pack",
	     "Gem 300, VIP level 2, VIP tokens 550, Winter_ChristmasGift 20, Winter_Gingerbread 1000, "
	     "Winter_Polkagris 1000, Winter_Snowball 1000, fatherfrost_common 1"},
	    {"sku.tw.bundle.eventhero2", "VIP level 1, VIP tokens 100, aila_common 1, season's heroes 1"},
	    {"replay.heroes.winter", "Outfit Snowbound_Red 1, VIP level 1, VIP tokens 500, Weapon CandyCane_Red 1, "
	                             "aila_common 1, justin_common 1, season's heroes 2"},
	    {"sku.tw.outfitbundle.ukraine2022", "Face SunnyEyes_Blue 1, Gem 50, Gold 10000, Item Sunflower_Yellow 1, "
	                                        "Outfit Sunflower_Blue 1, SoulBlueRare 10, VIP level 1"},
	};
	for (const auto& [purchase, goods] : purchases) {
		startAnew();
		EXPECT_EQ(gains(purchase), goods) << purchase;
	}
}

TEST_F(TheRedeemerTest, AllThatIsForSaleBringsSomething) {
	const std::string butterfly = "playercat_butterfly_";
	const std::vector<Ref<ShopItem>> items = Assets::all<ShopItem>();
	for (const Ref<ShopItem>& item : items) {
		startAnew();
		if (item->id().starts_with(butterfly)) {
			const std::string kind = "playercat_" + item->id().substr(butterfly.size()) + "_";
			Player::instance().m_currentButterflyStringId =
			    (*std::ranges::find_if(items, [&](const auto& part) { return part->id().starts_with(kind); }))->id();
		}
		const bool isForAnyHero = item->redeemType == ShopItem::RedeemType::Contract && item->catID.empty() &&
		                          item->tabType != TabType::Cats; // whoever sells it says which
		if (isForAnyHero || item->isRemembered() || item->redeemType == ShopItem::RedeemType::BySeller) continue;
		EXPECT_NE(gains(item->id()), "") << item->id();
	}
}

TEST_F(TheRedeemerTest, TheStoreHasWhatItIsPaidFor) {
	for (const auto& [sku, price] : Assets::find<StorePrices>("StorePrices")->m_prices) {
		if (sku.starts_with("sku.tw.originalprice")) continue; // only shown, crossed out
		startAnew();
		EXPECT_NE(gains(sku), "") << sku;
	}
}

TEST_F(TheRedeemerTest, FullStoresTakeNothingFromAPurchase) {
	for (const Ref<ShopItem>& item : Assets::all<ShopItem>()) {
		std::vector<Reward> goods = item->gifts;
		if (const RewardEnum kind = kindOf(item->currencyType); item->currencyAmount > 0 && kind != RewardEnum::NONE)
			goods.emplace_back(static_cast<float>(item->currencyAmount), kind);
		if (goods.empty()) continue;
		startAnew();
		std::map<RewardEnum, int> owed;
		for (const Reward& good : goods) {
			const int most = garrison().capacity(good.Type);
			if (most < std::numeric_limits<int>::max()) garrison().setAmount(good.Type, most);
			owed[good.Type] = garrison().amount(good.Type);
		}
		for (const Reward& good : goods) owed[good.Type] += 2 * static_cast<int>(good.amount);
		for (int purchase = 0; purchase < 2; ++purchase) TheRedeemer::Redeem(item);
		for (const auto& [kind, amount] : owed)
			EXPECT_EQ(garrison().amount(kind), amount) << item->id() << ": " << enumText(kind);
	}
}

TEST_F(TheRedeemerTest, UnknownPurchasesGiveNothing) {
	const Possessions before = possessions();
	EXPECT_FALSE(TheRedeemer::Redeem("sku.tw.gems.unknown"));
	EXPECT_EQ(possessions(), before);
}

TEST_F(TheRedeemerTest, WhatASeasonSoldComesAlsoWhenItIsOver) {
	Clock::set(DateTime(2027, 1, 15));
	ASSERT_FALSE(ZevrinEventManager::isAnyEventLive());
	gains("sku.tw.bundle.eventhero1");
	gains("sku.tw.bundle.event.pack");
	EXPECT_TRUE(Player::instance().cats.isCatCollected("anastasia_common"));
	EXPECT_TRUE(Player::instance().cats.isCatCollected("fatherfrost_common"));
	EXPECT_EQ(garrison().amount(RewardEnum::Winter_Snowball), 1000);
}

TEST_F(TheRedeemerTest, ASubscriptionLastsUntilItIsRemoved) {
	SubscriptionData& subscriptions = Player::instance().subscriptions;
	int told = 0;
	TheRedeemer::OnDefaultRedeem.add([&told](const Ref<ShopItem>&) { ++told; });
	const std::string doubling = TheRedeemer::Sub_DoubleGoldDoubleExp_Weekly;
	EXPECT_NE(gains(doubling), "");
	TheRedeemer::Redeem(doubling);
	TheRedeemer::OnDefaultRedeem.removeAll();
	EXPECT_EQ(told, 1) << "twice is no more than once";

	subscriptions.RemoveAllSubscriptions();
	EXPECT_FALSE(subscriptions.HasSubscription(doubling));
	EXPECT_FALSE(Player::instance().m_buffManager.getAvailableBuff("DoubleGoldDoubleExp"));
}
