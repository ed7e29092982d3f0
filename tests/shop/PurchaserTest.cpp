#include "shop/Purchaser.h"

#include "engine/scene/World.h"
#include "services/store/Purse.h"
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
		Purse::open().fill();
	}
	void TearDown() override {
		World::clear();
		GameTest::TearDown();
	}

	LocalStore& store = LocalStore::instance();
	const std::string subscription = "sku.tw.subscription.doublegoldexp";
	const int weekly = *StorePrices::instance().price(subscription);

	static void wait() {
		for (int frame = 0; frame < 5; ++frame) {
			World::step();
			World::finishFrame();
		}
	}
	static int cents() { return Purse::open().cents(); }
	static void emptyPurse() { Purse::open().pay(cents()); }
	void subscribe() {
		store.ask({subscription, subscription});
		store.accept();
	}
	bool isSubscribedAtNextStart(double daysLater = 0) {
		World::clear();
		Clock::advance(TimeSpan::fromDays(daysLater));
		Purchaser::instance();
		wait();
		return Player::instance().subscriptions.HasSubscription(subscription);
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
		Purse::open().fill();
		const int before = cents();
		store.troubles = troubles;
		int told = 0;
		gems->Buy([&] { ++told; });
		accepts ? store.accept() : store.cancel();
		wait();
		EXPECT_EQ(garrison().Gems(), gems->currencyAmount * packs) << name;
		EXPECT_EQ(told, packs) << name;
		EXPECT_EQ(before - cents(), 299 * packs) << name;
	}
	emptyPurse();
	gems->Buy();
	store.accept();
	wait();
	EXPECT_EQ(garrison().Gems(), gems->currencyAmount) << "nothing is sold on credit";
	EXPECT_TRUE(garrison().hasMadeFirstPurchaseRewardBuy);
}

TEST_F(PurchaserTest, WhatWasPaidForComesInTheNextRunIfItMust) {
	store.troubles.hangs = true;
	for (const char* item : {"sku.tw.gems.small", "sku.tw.gone"}) {
		store.ask({"sku.tw.gems.small", item});
		store.accept();
	}
	Player::isLoaded = false;
	Purchaser::instance();
	wait();
	Player::isLoaded = true;
	EXPECT_EQ(garrison().Gems(), 0);
	wait();
	EXPECT_EQ(garrison().Gems(), Assets::find<ShopItem>("sku.tw.gems.small")->currencyAmount);
	ASSERT_EQ(store.openReceipts().size(), 1u) << "what can't be given stays open";
	EXPECT_EQ(store.openReceipts().front().order.item, "sku.tw.gone");
}

TEST_F(PurchaserTest, ASubscriptionTakesItsPriceEachWeekUntilThePurseIsShort) {
	subscribe();
	EXPECT_TRUE(isSubscribedAtNextStart());
	emptyPurse();
	EXPECT_TRUE(isSubscribedAtNextStart(6));
	store.troubles.isDown = true;
	emptyPurse();
	EXPECT_TRUE(isSubscribedAtNextStart(30)) << "only a running store ends it";
	store.troubles.isDown = false;
	const int before = cents();
	EXPECT_TRUE(isSubscribedAtNextStart());
	EXPECT_EQ(before - cents(), weekly) << "nobody pays for weeks away";

	Clock::advance(TimeSpan::fromDays(7));
	emptyPurse();
	EXPECT_FALSE(isSubscribedAtNextStart());
	Player::instance().subscriptions.AddNewSubscription(0, subscription); // from an older copy of the garrison
	EXPECT_FALSE(isSubscribedAtNextStart());
}

TEST_F(PurchaserTest, ASubscriptionEndsWithItsWeekIfThePlayerLikes) {
	subscribe();
	EXPECT_TRUE(isSubscribedAtNextStart());
	store.setRenews(subscription, false);
	EXPECT_TRUE(isSubscribedAtNextStart(6));
	EXPECT_FALSE(isSubscribedAtNextStart(1));
	Purse::open().fill();
	subscribe();
	Purse::open().fill();
	EXPECT_TRUE(isSubscribedAtNextStart(7)) << "bought anew, it goes on";
}

TEST_F(PurchaserTest, ASubscriptionFromElsewhereIsPaidHere) {
	Player::instance().subscriptions.AddNewSubscription(0, subscription);
	const int before = cents();
	EXPECT_TRUE(isSubscribedAtNextStart());
	EXPECT_EQ(before - cents(), weekly);
	EXPECT_TRUE(isSubscribedAtNextStart(-300)) << "the clock was wrong";
	EXPECT_EQ(store.paidUntil(subscription), Clock::now().addDays(7));
	EXPECT_EQ(before - cents(), weekly);
}
