/*
 * Plays through rewarded ads and interstitials in a running game, with an ad service whose
 * troubles a test can choose. AdWatcher asks for an ad and writes down each callback, so a test
 * sees whether an ask was paid, failed or not answered yet. Waiting, skipping the clock and
 * tapping the ad screen then drive the ads along.
 */
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/save/SaveDocument.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Time.h"
#include "heroes/evolve/UpgradeCatPopup.h"
#include "services/ads/AdService.h"
#include "shop/ads/AdSlot.h"
#include "shop/ads/AdsController.h"
#include "shop/vip/VIP_Settings.h"
#include "tests/play/WatchAd.h"

#include <gtest/gtest.h>

namespace {
// Asks for rewarded ads, and writes down what comes of them.
struct AdWatcher {
	void ask() {
		// Both callbacks hold `this`, so a watcher must live until its ad is settled.
		AdsController::ShowRewardedAd([this] { story += "failed "; }, [this] { story += "paid "; });
	}
	// Empties the story as it is read, so each check sees only what came since the last one.
	std::string told() { return std::exchange(story, {}); }
	std::string story;
};

void openWithAds(Play& play) {
	play.open("Game");
	AdsController::Init();
	play.wait(0.2);
}

// Also closes the interstitial it finds, so the next check starts with a clear screen.
bool showsInterstitial(Play& play) {
	AdsController::ShowInterstitial("EvolveCat");
	play.wait(0.2);
	if (!play.sees("AdScreen")) return false;
	play.tap("AdScreen/Continue");
	play.wait(0.2);
	return true;
}
} // namespace

PLAY(AnAdPaysOnceItIsWatched) {
	openWithAds(play);
	AdWatcher watcher;
	Player::instance().garrison.setAmount(RewardEnum::Wood, 77);
	Player::Save(false);
	watcher.ask();
	watcher.ask(); // a double tap
	play.wait(3);
	// Game time stands still behind the ad, though play.wait goes on.
	EXPECT_EQ(Time::scale(), 0);
	const auto kept = SaveDocument::readWhole(Preferences::instance().text("save"));
	EXPECT_EQ(kept->garrison.amount(RewardEnum::Wood), 77) << "a save that was due waits for no ad";
	play.picture("ad-waiting");
	const std::string first = play.label("AdScreen/Board/Headline");
	play.press(Key::Enter);
	play.wait(0.2);
	EXPECT_TRUE(play.sees("AdScreen")) << "a stray Enter loses no reward";
	play.press(Key::Escape);
	play.wait(9);
	EXPECT_EQ(watcher.told(), "") << "left early";
	EXPECT_EQ(Time::scale(), 1);

	for (int i = 1; i <= 11; ++i) {
		watcher.ask();
		play.waitFor("AdScreen/Collect");
		EXPECT_NE(play.label("AdScreen/Board/Headline"), first);
		play.picture(joined("ad-", i));
		watchAd(play);
		EXPECT_EQ(watcher.told(), "paid ");
	}
	// The ad that was left early isn't counted.
	EXPECT_EQ(Player::instance().stats().misc.adsWatched, 11);
	EXPECT_EQ(Time::scale(), 1);
}

PLAY(AdsComeBackAfterEveryTrouble) {
	play.open("Game");
	AdService::Troubles& troubles = AdService::instance().troubles;
	AdWatcher watcher;
	int announcements = 0;
	AdsController::onAdAvailableCallback.add([&] { ++announcements; });

	play.expectError("OnInitFailed code:3");
	troubles = {.startError = 3};
	AdsController::Init();
	play.wait(1);
	watcher.ask();
	EXPECT_EQ(watcher.told(), "failed ");

	troubles = {.loadError = AdError::noFill}; // which is no error to report
	AdsController::Init();
	// Waits double from about 2 seconds, give or take 15 percent. The second try comes after 1.7
	// to 2.3 seconds and the third 3.4 to 4.6 later, so between 5.1 and 6.9: not yet at 5, but
	// done at 7.
	play.wait(3); // the second try has failed
	troubles = {};
	play.wait(2);
	EXPECT_FALSE(AdsController::IsAvailable());
	play.wait(2);
	EXPECT_EQ(announcements, 1);

	AdService::instance().unit(AdFormat::Rewarded).expire();
	watcher.ask();
	EXPECT_EQ(watcher.told(), "failed ");
	play.wait(0.2);
	EXPECT_EQ(announcements, 2);

	play.expectError("OnAdDisplayFailed code:7");
	troubles = {.displayError = 7};
	watcher.ask();
	play.wait(10);
	EXPECT_EQ(watcher.told(), "failed ");
	EXPECT_EQ(announcements, 3) << "nothing threw the fresh ad away";

	play.expectError("Rewarded show timeout");
	// The ad opens after 9 seconds, when the ask has already been given up as failed. Once watched
	// it must still pay, 2 seconds after it closes.
	troubles = {.displayDelay = 9, .rewardDelay = 2};
	watcher.ask();
	play.wait(8.5);
	EXPECT_EQ(watcher.told(), "failed ");
	watchAd(play);
	EXPECT_EQ(watcher.told(), "");
	play.wait(2.1);
	EXPECT_EQ(watcher.told(), "paid ") << "late, but watched";
	EXPECT_TRUE(AdsController::IsAvailable());

	ZevUtil::LoadScene("Game");
	EXPECT_TRUE(AdsController::onAdAvailableCallback.empty());
}

PLAY(InterstitialsKeepTheirDistance) {
	openWithAds(play);
	Player::instance().tutManager.m_isTutorial = true;
	EXPECT_FALSE(showsInterstitial(play)) << "during the first lessons";
	Player::instance().tutManager.m_isTutorial = false;
	EXPECT_TRUE(showsInterstitial(play));
	// 2:50 is too soon, and the 11 seconds below bring it to 3:01, which is enough.
	play.skip(TimeSpan(0, 2, 50));
	EXPECT_FALSE(showsInterstitial(play));
	play.skip(TimeSpan(0, 0, 11));
	EXPECT_TRUE(showsInterstitial(play));

	play.skip(TimeSpan(1, 0, 0));
	AdsController::DelayInterstitial();
	EXPECT_FALSE(showsInterstitial(play));
	play.skip(TimeSpan(0, 1, 1));
	Player::instance().garrison.hasMadeAnyPurchase = true;
	EXPECT_FALSE(showsInterstitial(play));
	Player::instance().garrison.hasMadeAnyPurchase = false;

	// This one does show, so the delay is over by now and only the purchase stood in the way
	// above.
	AdsController::ShowInterstitial("LeaveMemoryGame");
	ZevUtil::LoadScene("Game");
	play.wait(3);
	play.picture("ad-interstitial");
	play.tap("AdScreen/Continue"); // it has outlived its scene
	EXPECT_FALSE(play.sees("AdScreen"));
}

PLAY(AnEvolutionIsABreakForAnInterstitial) {
	openWithAds(play);
	Player& player = Player::instance();
	player.tutManager.m_isTutorial = false;
	player.garrison.setGold(500);
	player.garrison.setAmount(RewardEnum::SoulRed, 2);
	lazy<UpgradeCatPopup>()->Show(player.cats.GenerateNewCat("knight_common")->id);
	play.wait(1);
	play.tap("Offer/Buttons/Evolve");
	play.waitFor("AdScreen/Continue", 15);
	EXPECT_EQ(player.garrison.Gold(), 0) << "the hero has risen before the ad comes";
}

PLAY(AVipSkipsAdsUntilTheLastDay) {
	play.open("Game");
	VIP& vip = Player::instance().vipManager;
	vip.setLevel(VIP_Settings::instance().maxLevel());
	vip.setDaysRemaining(1);
	AdsController::Init();
	// No wait is needed after Init, as a VIP is paid without an ad being loaded or shown.
	EXPECT_TRUE(AdsController::IsAvailable());
	AdWatcher watcher;
	watcher.ask();
	EXPECT_EQ(watcher.told(), "paid ");

	// 25 hours outlast the single day that was left, so from here on the reward has to be earned
	// by watching.
	play.skip(TimeSpan(25, 0, 0));
	vip.vipStatusTimeLeft();
	play.wait(0.2);
	watcher.ask();
	watchAd(play);
	EXPECT_EQ(watcher.told(), "paid ");
}

TEST(AdSlot, WaitsLongerAfterEachFailedLoad) {
	// The wait is 2 to the power of the attempt, but at most 30 seconds: attempt 5 would give 32
	// and stays at 30, as does attempt 1000. The tolerance allows 15 percent of chance either way
	// and a little for rounding.
	for (const auto& [attempt, base] : {std::pair(1, 2.0), {2, 4.0}, {4, 16.0}, {5, 30.0}, {1000, 30.0}})
		EXPECT_NEAR(AdSlot::NextBackoffSeconds(attempt), base, 0.1501 * base) << attempt;
}
