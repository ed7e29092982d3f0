/*
 * Runs purchases and a weekly subscription through the LocalStore and follows gems, money and paid
 * time across restarts, changed clocks and other computers. An order is asked for, then accepted
 * or cancelled; its effect comes in later World frames, so tests wait before they look.
 * isSubscribedAtNextStart() plays a restart, and goToAnotherComputer() a move on which the
 * garrison alone comes along. The store and Purchaser::m_isInitialized outlive a test, so SetUp
 * resets them.
 */
#include "shop/Purchaser.h"

#include "engine/scene/Time.h"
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
		readTexts(R"({"Game": {"shop_unavailable": "Unavailable", "game_decimalPoint": ".",
		                       "menu_store_weekOver": "Your week is over."}})");
		Purchaser::m_isInitialized = false;
		store.troubles = {};
		Purse::open().fill();
	}
	void TearDown() override {
		// isSubscribedAtNextStart() leaves one frame a second behind, which later tests must not
		// inherit.
		Time::setFramesPerSecond(60);
		World::clear();
		GameTest::TearDown();
	}

	LocalStore& store = LocalStore::instance();
	const std::string subscription = "sku.tw.subscription.doublegoldexp";
	const int weekly = *StorePrices::instance().price(subscription);

	static void wait(int frames = 5) {
		for (int frame = 0; frame < frames; ++frame) {
			World::step();
			World::finishFrame();
		}
	}
	static int cents() { return Purse::open().cents(); }
	static void emptyPurse() { Purse::open().pay(cents()); }
	// Only places the order; no frame runs here, so the subscription shows after the next start.
	void subscribe() {
		store.ask({subscription, subscription});
		store.accept();
	}
	SubscriptionData::Subscription* running() { return Player::instance().subscriptions.find(subscription); }
	// Reloads the player from its own save, moves the clock (back, if daysLater is negative) and
	// runs 70 frames at one a second, so more than a minute passes in the game. The days add up
	// over calls.
	bool isSubscribedAtNextStart(double daysLater = 0) {
		World::clear();
		Player::Load(std::string(Player::instance().getSave()));
		Clock::advance(TimeSpan::fromDays(daysLater));
		Purchaser::instance();
		Time::setFramesPerSecond(1);
		wait(70);
		return running();
	}
	// The Preferences hold what belongs to one computer, such as the store's receipts; without
	// them only the garrison is left.
	static void goToAnotherComputer(const std::string& garrison) {
		Preferences::instance().removeAll();
		Player::Load(garrison);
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
	// The last case left one pack, and gems aren't reset here, so the same number afterwards means
	// that nothing was given.
	emptyPurse();
	gems->Buy();
	store.accept();
	wait();
	EXPECT_EQ(garrison().Gems(), gems->currencyAmount) << "nothing is sold on credit";
	EXPECT_TRUE(garrison().hasMadeFirstPurchaseRewardBuy);
}

TEST_F(PurchaserTest, WhatWasPaidForComesInTheNextRunIfItMust) {
	store.troubles.hangs = true;
	// Both orders are for the same product, but the second names an item that the game doesn't
	// have, so its receipt can't be redeemed.
	for (const char* item : {"sku.tw.gems.small", "sku.tw.gone"}) {
		store.ask({"sku.tw.gems.small", item});
		store.accept();
	}
	const std::string saved = Player::instance().getSave();
	// First no player is loaded, then one is but counts as saving. Each wait() gives the purchaser
	// the chance to hand out the gems too early.
	Player::isLoaded = false;
	Purchaser::instance();
	wait();
	Player::Load(saved);
	Player::SetIsSaving(true);
	wait();
	EXPECT_EQ(garrison().Gems(), 0) << "they would go with a garrison that another one replaces";
	Player::SetIsSaving(false);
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
	// 36 days have gone by since the purchase, yet one week's price is due.
	const int before = cents();
	EXPECT_TRUE(isSubscribedAtNextStart());
	EXPECT_EQ(before - cents(), weekly) << "nobody pays for weeks away";

	// A week of pocket money is less than the weekly price.
	emptyPurse();
	EXPECT_FALSE(isSubscribedAtNextStart(7));
}

TEST_F(PurchaserTest, ASubscriptionEndsWithItsWeekIfThePlayerLikes) {
	subscribe();
	EXPECT_TRUE(isSubscribedAtNextStart());
	running()->isLast = true;
	EXPECT_TRUE(isSubscribedAtNextStart(6));
	EXPECT_FALSE(isSubscribedAtNextStart(1));
	Purse::open().fill();
	subscribe();
	Purse::open().fill();
	EXPECT_TRUE(isSubscribedAtNextStart(7)) << "bought anew, it goes on";
}

TEST_F(PurchaserTest, APaidWeekIsAWeekOnEveryComputer) {
	subscribe();
	EXPECT_TRUE(isSubscribedAtNextStart());
	emptyPurse();
	const std::string garrison = Player::instance().getSave();
	// The clock goes on to days 1, 3 and 6 of the paid week, while the garrison is each time the
	// one saved at its start. Day 7, below, is the first that has to be paid.
	for (const double daysLater : {1, 2, 3}) { // back and forth
		goToAnotherComputer(garrison);
		const int before = cents();
		EXPECT_TRUE(isSubscribedAtNextStart(daysLater));
		EXPECT_GE(cents(), before);
	}
	goToAnotherComputer(garrison);
	EXPECT_FALSE(isSubscribedAtNextStart(1)) << "its purse is too small for the next week";

	goToAnotherComputer(garrison);
	Purse::open().fill();
	const int before = cents();
	EXPECT_TRUE(isSubscribedAtNextStart());
	EXPECT_TRUE(isSubscribedAtNextStart());
	EXPECT_EQ(before - cents(), weekly);
}

TEST_F(PurchaserTest, AWrongClockTakesNoPaidDay) {
	subscribe();
	EXPECT_TRUE(isSubscribedAtNextStart());
	EXPECT_TRUE(isSubscribedAtNextStart(1));
	const DateTime end = running()->paid.end();
	// The paid week ends on day 7. The clock goes to day 9, back to 1, to -9 and to 1 again: the
	// subscription is missing on day 9 alone, and its end doesn't move.
	emptyPurse();
	EXPECT_FALSE(isSubscribedAtNextStart(8));
	EXPECT_TRUE(isSubscribedAtNextStart(-8));
	EXPECT_TRUE(isSubscribedAtNextStart(-10));
	EXPECT_TRUE(isSubscribedAtNextStart(10));
	EXPECT_EQ(running()->paid.end(), end);

	Purse::open().fill();
	EXPECT_TRUE(isSubscribedAtNextStart(8)) << "renewed while the clock is ahead";
	emptyPurse();
	EXPECT_TRUE(isSubscribedAtNextStart(-8));
	EXPECT_GE(running()->paid.end(), end.addDays(7));
}

TEST_F(PurchaserTest, AWeekThatWasBoughtWhileTheClockWasBehindIsPaidForOnce) {
	const DateTime right = Clock::now().addDays(10);
	Player::SaveNow();
	Clock::set(DateTime(2009, 1, 1));
	subscribe();
	EXPECT_TRUE(isSubscribedAtNextStart());
	Purse::open().fill();
	Clock::set(right);
	// The purse is full, so pocket money can't hide a payment. The week counts from the right
	// date: six days later nothing has been taken, and a day after that the next week is paid.
	const int before = cents();
	EXPECT_TRUE(isSubscribedAtNextStart());
	EXPECT_TRUE(isSubscribedAtNextStart(6));
	EXPECT_EQ(cents(), before);
	EXPECT_TRUE(isSubscribedAtNextStart(1));
	EXPECT_EQ(before - cents(), weekly);
}

// An older game left it to the receipts on that computer how long the subscription runs.
TEST_F(PurchaserTest, AnOlderGamesWeekIsTakenOver) {
	const std::string garrison =
	    joined(R"({"cats": {"catCollection": []}, "garrison": {"_level": 3}, "tutManager": {"m_isTutorial": false},
	               "subscriptions": {"m_currentSubscriptions": [{"startTime": "2026-01-01T12:00:00", "totalDays": 0,)",
	           R"( "id": ")", subscription, R"("}]}})");
	// The save knows no paid time, so the receipt must supply it: paid on 1 March at noon, the
	// week runs to 8 March at noon. isLast comes from there too.
	Preferences::instance().set("save", garrison);
	Preferences::instance().set("storeReceipts",
	                            joined(R"([{"number": 3, "order": {"product": ")", subscription, R"(", "item": ")",
	                                   subscription, R"("}, "paidAt": "2026-03-01T12:00:00", "isConfirmed": true, )",
	                                   R"("isLast": true}])"));
	Player::Load();
	EXPECT_TRUE(isSubscribedAtNextStart());
	EXPECT_EQ(running()->paid.end(), DateTime(2026, 3, 8, 12));
	EXPECT_TRUE(running()->isLast);

	goToAnotherComputer(garrison);
	EXPECT_TRUE(isSubscribedAtNextStart()) << "nobody pays twice for a week because its receipt is elsewhere";
	// Without the receipt a whole week from now is given.
	EXPECT_EQ(running()->paid.end(), Clock::now().addDays(7));
}
