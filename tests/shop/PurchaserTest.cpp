#include "shop/Purchaser.h"

#include "engine/data/Preferences.h"
#include "engine/scene/World.h"
#include "shop/ShopItem.h"
#include "tests/GameTest.h"
#include "tests/ReadTexts.h"

namespace {
class PurchaserTest : public GameTest {
protected:
	void SetUp() override {
		GameTest::SetUp();
		World::clear();
		readTexts(R"({"Game": {"shop_unavailable": "Unavailable", "game_decimalPoint": "."}})");
		Purchaser::m_isInitialized = false;
		store.troubles = {};
	}
	void TearDown() override {
		World::clear();
		GameTest::TearDown();
	}

	LocalStore& store = LocalStore::instance();

	static void wait() {
		for (int frame = 0; frame < 5; ++frame) {
			World::step();
			World::finishFrame();
		}
	}
};
} // namespace

TEST_F(PurchaserTest, GivesOnceForEachReceiptWhateverTheStoreDoes) {
	const auto gems = Assets::find<ShopItem>("sku.tw.gems.small");
	EXPECT_EQ(Purchaser::instance().getItemPriceString(gems->SKU), "Unavailable");
	wait();
	EXPECT_EQ(Purchaser::instance().getItemPriceString(gems->SKU), "$2.99");

	struct Case {
		const char* name;
		LocalStore::Troubles troubles;
		bool accepts;
		int packs;
	};
	for (const auto& [name, troubles, accepts, packs] : {Case{"cancelled", {}, false, 0},
	                                                     {"refused", {.refuses = true}, true, 0},
	                                                     {"paid", {}, true, 1},
	                                                     {"answered twice", {.answersTwice = true}, true, 1}}) {
		garrison().setGems(0);
		store.troubles = troubles;
		int told = 0;
		gems->Buy([&] { ++told; });
		accepts ? store.accept() : store.cancel();
		wait();
		EXPECT_EQ(garrison().Gems(), 200 * packs) << name;
		EXPECT_EQ(told, packs) << name;
	}
	EXPECT_TRUE(garrison().hasMadeFirstPurchaseRewardBuy);
}

TEST_F(PurchaserTest, WhatWasPaidForComesInTheNextRunIfItMust) {
	store.troubles.hangs = true;
	for (const char* item : {"sku.tw.gems.small", "sku.tw.gone"}) {
		store.ask({item, item});
		store.accept();
	}
	Player::isLoaded = false;
	Purchaser::instance();
	wait();
	Player::isLoaded = true;
	EXPECT_EQ(garrison().Gems(), 0);
	wait();
	EXPECT_EQ(garrison().Gems(), 200);
	ASSERT_EQ(store.openReceipts().size(), 1u) << "what can't be given stays open";
	EXPECT_EQ(store.openReceipts().front().order.item, "sku.tw.gone");
}

TEST_F(PurchaserTest, ASubscriptionEndsOnlyWhenARunningStoreSaysSo) {
	const std::string id = "sku.tw.subscription.doublegoldexp";
	store.ask({id, id});
	store.accept();
	const auto hasItAtNextStart = [&](double days, bool isStoreDown) {
		World::clear();
		Clock::advance(TimeSpan::fromDays(days));
		store.troubles.isDown = isStoreDown;
		Purchaser::instance();
		wait();
		return Player::instance().subscriptions.HasSubscription(id);
	};
	EXPECT_TRUE(hasItAtNextStart(0, false));
	EXPECT_TRUE(hasItAtNextStart(6, false));
	EXPECT_TRUE(hasItAtNextStart(2, true));
	EXPECT_FALSE(hasItAtNextStart(0, false));

	Player::instance().subscriptions.AddNewSubscription(0, id);
	Preferences::instance().remove("storeReceipts"); // the garrison came from another machine
	EXPECT_TRUE(hasItAtNextStart(0, false));
	EXPECT_TRUE(hasItAtNextStart(-300, false)) << "the clock was wrong";
	EXPECT_FALSE(hasItAtNextStart(7, false));
}
