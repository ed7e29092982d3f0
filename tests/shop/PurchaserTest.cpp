#include "shop/Purchaser.h"

#include "engine/scene/World.h"
#include "shop/ShopItem.h"
#include "tests/GameTest.h"

namespace {
class PurchaserTest : public GameTest {
protected:
	void SetUp() override {
		GameTest::SetUp();
		World::clear();
		Purchaser::m_isInitialized = false;
	}
	void TearDown() override {
		World::clear();
		GameTest::TearDown();
	}

	static void wait() {
		for (int frame = 0; frame < 5; ++frame) {
			World::step();
			World::finishFrame();
		}
	}
};
} // namespace

TEST_F(PurchaserTest, SellsWhatIsInItsPriceList) {
	const auto gems = Assets::find<ShopItem>("sku.tw.gems.small");
	Purchaser& store = Purchaser::instance();
	EXPECT_EQ(store.getItemPriceString(gems->SKU), "Unavailable");
	wait();
	EXPECT_TRUE(Purchaser::m_isInitialized);
	EXPECT_EQ(store.getItemPriceString(gems->SKU), "$2.99");

	gems->Buy();
	EXPECT_EQ(garrison().Gems(), 0) << "the store answers later";
	wait();
	EXPECT_EQ(garrison().Gems(), 200);
	EXPECT_TRUE(garrison().hasMadeFirstPurchaseRewardBuy);
	store.BuyProductID("sku.tw.moon");
	wait();
	EXPECT_EQ(garrison().Gems(), 200);
}

TEST_F(PurchaserTest, WhatWasPaidForComesInTheNextRunIfItMust) {
	Preferences::instance().set("openPurchases", "sku.tw.gems.small\nsku.tw.gone\n");
	Player::isLoaded = false;
	Purchaser::instance();
	wait();
	EXPECT_EQ(garrison().Gems(), 0);
	Player::isLoaded = true;
	wait();
	EXPECT_EQ(garrison().Gems(), 200);
	EXPECT_EQ(Preferences::instance().text("openPurchases"), "sku.tw.gone\n") << "what can't be given stays open";
}
