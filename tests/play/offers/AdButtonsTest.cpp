/*
 * Takes the rewards that the game offers for watching ads, namely gems, gold, a hero, a boost and
 * the end of an exchange, and checks when each offer comes back. enterHallWithAds opens the hall
 * and then sets the ads up, so the tests begin with it. Time is moved on with play.skip instead of
 * waiting, and the hours add up within a test. watchAd sees an ad through, while Escape leaves it
 * early.
 */
#include "frame/screens/ScreenStack.h"
#include "hall/market/MaterialConverter.h"
#include "heroes/IceboxLimit.h"
#include "online/rating/LikeTheGamePopup.h"
#include "shop/ads/AdsController.h"
#include "shop/ads/buttons/BoostPopup.h"
#include "tests/play/EnterHall.h"
#include "tests/play/WatchAd.h"

#include <gtest/gtest.h>

namespace {
void enterHallWithAds(Play& play) {
	play.open("Game");
	AdsController::Init();
	// Forgets any earlier reminder of the free gems, so that none holds back the first one.
	Player::instance().m_freeGemPromptTime = {};
	play.wait(2.1);
}
} // namespace

PLAY(FreeGemsComeOnceADayAndThenFreeGold) {
	enterHallWithAds(play);
	GarrsionData& garrison = Player::instance().garrison;
	const int gems = garrison.Gems(), gold = garrison.Gold();
	play.picture("offers-hall");
	// The gold stays hidden for as long as the gems are on offer.
	EXPECT_FALSE(play.sees("Offers/FreeGold"));
	play.tap("Offers/FreeGems");
	play.waitFor("AdScreen");
	play.press(Key::Escape);
	play.wait(2);
	EXPECT_EQ(garrison.Gems(), gems) << "the ad was left early";

	play.tap("Offers/FreeGems");
	watchAd(play);
	play.picture("offers-gems-taken");
	EXPECT_EQ(garrison.Gems(), gems + 5);
	EXPECT_FALSE(play.sees("Offers/FreeGems"));
	play.waitFor("Offers/FreeGold");
	play.tap("Offers/FreeGold");
	watchAd(play);
	EXPECT_EQ(garrison.Gold(), gold + 5000);
	// Gold comes back after eight hours: it is missing after seven and there one hour later.
	play.skip(TimeSpan::fromHours(7));
	EXPECT_FALSE(play.sees("Offers/FreeGold"));
	play.skip(TimeSpan::fromHours(1));
	EXPECT_TRUE(play.sees("Offers/FreeGold"));

	play.tap("Places/Shops");
	play.wait(0.4);
	play.picture("offers-shop-waiting");
	EXPECT_FALSE(play.sees("Tabs/Gems/New"));
	// Now twelve hours have been skipped since the gems were taken. The mark on the tab was
	// missing after eight.
	play.skip(TimeSpan::fromHours(4));
	play.picture("offers-shop-gems");
	EXPECT_TRUE(play.sees("Tabs/Gems/New"));
	play.tap("FreeGems/Watch");
	watchAd(play);
	EXPECT_EQ(garrison.Gems(), gems + 10);
	EXPECT_FALSE(play.sees("Tabs/Gems/New"));
}

PLAY(TheQuestBoardRemindsOfTheFreeGems) {
	enterHallWithAds(play);
	const int gems = Player::instance().garrison.Gems();
	// Visits the quest board and tells whether the reminder came up on the way back. It leaves the
	// reminder open, so the caller has to close it or use it.
	const auto isReminded = [&] {
		play.tap("Places/Quests");
		play.press(Key::Escape);
		play.wait(0.4);
		return play.sees("AdGemBoxPopup");
	};
	ASSERT_TRUE(isReminded());
	play.picture("offers-gem-box");
	play.press(Key::Escape);
	play.wait(0.4);
	EXPECT_FALSE(isReminded());
	// The reminder rests after it was shown; six hours later it is due again.
	play.skip(TimeSpan::fromHours(6));
	ASSERT_TRUE(isReminded());
	play.tap("AdGemBoxPopup/Panel/Watch");
	watchAd(play);
	EXPECT_EQ(Player::instance().garrison.Gems(), gems + 5);
}

PLAY(AnAdBringsOneHeroEvenIntoAFullRoster) {
	enterHallWithAds(play);
	Player& player = Player::instance();
	while (!IceboxLimit().IsNextCatOverLimit(0)) player.cats.GenerateNewCat("poppy_common");
	LikeTheGamePopup::m_shouldShowLikeTheGamePopup = true;
	LikeTheGamePopup::m_shouldShowLikeTheGamePopupCount = 20;
	play.tap("Offers/FreeHero");
	play.wait(0.5);
	play.picture("offers-hero-box");
	play.tap("AdHero2");
	watchAd(play);
	EXPECT_TRUE(player.cats.isCatCollected("clarice_epic"));
	// The roster was filled until one more hero would go over the limit. Equality shows that the
	// new hero hasn't pushed it beyond.
	EXPECT_EQ(IceboxLimit().CatAmount(), IceboxLimit().MaxLimit());

	for (int step = 0; step < 2; ++step) {
		play.wait(1.5);
		play.tap("Around");
	}
	play.wait(1);
	EXPECT_TRUE(ScreenStack::instance().isBaseOnTop()) << "no interstitial follows an ad";
	EXPECT_FALSE(play.sees("Offers/FreeHero"));
}

PLAY(AnAdBoostsTheSeasonForAnHour) {
	play.setDate(DateTime(2027, 7, 1, 12));
	enterHallWithAds(play);
	play.tap("Season/Boost");
	play.wait(0.4);
	play.picture("offers-boost");
	play.tap("BoostPopup/Panel/Watch");
	watchAd(play);
	// Some seconds have gone by since the ad, so a little less than the full hour is left.
	EXPECT_GT(BoostPopup::timeLeft(), TimeSpan::fromMinutes(59));
	play.tap("Places/Quests");
	play.wait(3); // until the message is gone
	play.picture("offers-boost-board");
	play.skip(TimeSpan::fromHours(1));
	EXPECT_EQ(play.label("Tools/Boost"), "Boost");

	play.tap("Tools/Boost");
	play.wait(0.4);
	play.tap("BoostPopup/Panel/Watch");
	// The date jumps out of the season while the ad is running. The boost must be granted all the
	// same, since the ad was watched for it, though the board has no button for it any more.
	play.setDate(DateTime(2027, 8, 15, 12));
	watchAd(play);
	EXPECT_GT(BoostPopup::timeLeft(), TimeSpan()) << "the season ended during the ad";
	EXPECT_FALSE(play.sees("Tools/Boost"));
}

PLAY(AnAdEndsAnExchangeOnceAnHour) {
	enterHallWithAds(play);
	// Metal to pay for the two exchanges that are started here.
	Player::instance().garrison.setAmount(RewardEnum::Metal, 300);
	const Exchange exchange{.steps = 1};
	ASSERT_TRUE(RunningExchange::start(exchange));
	lazy<MaterialConverter>()->Show();
	play.wait(0.4);
	play.picture("offers-market");
	play.tap("Ad/Watch");
	watchAd(play);
	play.tap("Running/Claim");
	// A second exchange within the same hour has to run without the offer of an ad.
	ASSERT_TRUE(RunningExchange::start(exchange));
	play.wait(2);
	EXPECT_FALSE(play.sees("Ad/Watch"));
}

PLAY(AWayOutOfInterstitialsIsOfferedEveryOtherDay) {
	enterHallWithAds(play);
	// Shows an interstitial, leaves it and tells whether the way out was offered after it. An
	// offer stays open for the caller.
	const auto isOffered = [&] {
		AdsController::ShowInterstitial("EvolveCat");
		play.waitFor("AdScreen");
		play.press(Key::Escape);
		play.wait(0.4);
		return play.sees("RemoveAdsPopup");
	};
	EXPECT_TRUE(isOffered());
	play.press(Key::Escape);
	// Not due after 25 hours, but due after 50. The last round leaves the offer open for the tap
	// below.
	for (const bool isDue : {false, true}) {
		play.skip(TimeSpan::fromHours(25));
		ASSERT_EQ(isOffered(), isDue);
	}
	play.picture("offers-remove-ads");
	play.tap("RemoveAdsPopup/Panel/Go");
	EXPECT_TRUE(play.sees("Banner/FreeGems"));
}
