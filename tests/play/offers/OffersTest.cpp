/*
 * Plays through the offers a player meets in the hall: at the start of a day, after a rise in
 * level, behind the hall's buttons and in the shop. A test sets up the clock, the purse, the
 * store's troubles or the saved player, lets the game react, and then reads the names on the
 * screen and the player's goods. Player, Purse and LocalStore are reached as shared objects, so a
 * change holds for all that follows in the same test. The clock has to be set before whatever
 * depends on the day, such as the calendar's stamp or the purse.
 */
#include "core/ZevUtil.h"
#include "core/rewards/TheRedeemer.h"
#include "engine/base/Clock.h"
#include "frame/screens/ScreenStack.h"
#include "hall/screen/GarrisonLevelUp.h"
#include "hall/showcase/CatBoxCatGenerator.h"
#include "heroes/IceboxLimit.h"
#include "quests/StoryQuestType.h"
#include "services/store/Purse.h"
#include "shop/Purchaser.h"
#include "shop/ShopDatabase.h"
#include "shop/purchase/PopupDisplayCase.h"
#include "shop/purchase/PopupPurchaseCompleteCatOutfit.h"
#include "tests/play/EnterHall.h"
#include "tests/play/exclusive/Buying.h"
#include "tests/play/offers/StartOfPlay.h"

#include <gtest/gtest.h>

namespace {
// The purchaser is asked for before the hall opens, and its result is dropped: only the call
// itself matters. A test that wants the store down from the beginning has to set that trouble
// before it comes here.
Player& enterHallWithStore(Play& play) {
	Purchaser::instance();
	enterHallAfterLessons(play);
	return Player::instance();
}

// Climbs by handing the garrison the experience its next level requires, again and again until the
// level is reached. It never lowers a level: a garrison already at or above it skips the loop. The
// unclaimed levels are cleared in either case, since the tests call OnLevelUpPopupClosed
// themselves.
void reachLevel(int level) {
	GarrsionData& garrison = Player::instance().garrison;
	while (garrison.Level() < level) garrison.setExp(static_cast<int>(garrison.expRequired()));
	garrison.unclaimedLevels = 0;
}
} // namespace

PLAY(EachDayBeginsWithTheFirstOfferThatSuitsThePlayerAndThePurse) {
	Player& player = enterHallWithStore(play);
	// The date goes first because beDoneWithTodaysVisitors stamps the calendar with the current
	// time. A failed ASSERT_TRUE leaves only this lambda, without its picture, and the test goes
	// on with the next day.
	const auto offerOn = [&](DateTime day, const char* expected) {
		play.setDate(day);
		beDoneWithTodaysVisitors();
		startPlayingAgain(play);
		ASSERT_TRUE(play.sees(expected)) << expected;
		play.picture(joined("offers-", expected));
	};
	// The first start of the day brings the offer, and a second one an hour later brings the cat
	// box instead: one purchase offer a day comes by itself.
	offerOn({2027, 5, 1, 12}, "FirstPurchaseAd");
	play.press(Key::Escape);
	offerOn({2027, 5, 1, 13}, "AdCatBoxPopup");
	// No cat shown in the cat box may also be a story reward. The search is for a part of the
	// text, so a reward whose extra merely contains the cat's type counts as a clash, too.
	for (const Ref<CatBoxCatGenerator>& figure : play.find("AdCatBoxPopup")->findAllBelow<CatBoxCatGenerator>()) {
		for (const Ref<StoryQuestType>& chapter : Assets::all<StoryQuestType>()) {
			for (const Reward& reward : chapter->Rewards)
				EXPECT_EQ(reward.extra.find(figure->catType), std::string::npos)
				    << "the story brings " << figure->catType;
		}
	}

	// Filling up first makes the result independent of what was left before: the full purse pays
	// the difference and keeps exactly the given cents. That amount must not exceed what a full
	// purse holds.
	const auto leaveInPurse = [](int cents) {
		Purse::open().fill();
		Purse::open().pay(Purse::open().cents() - cents);
	};
	// The purse fills again as time goes by, so the clock moves before the cents are counted out.
	// offerOn then sets the same noon once more, which adds nothing to them.
	play.setDate({2027, 5, 2, 12});
	leaveInPurse(298);
	offerOn({2027, 5, 2, 12}, "AdCatBoxPopup"); // what it can't pay for doesn't come by itself
	// One cent makes the difference: 298 brought no purchase offer, 299 does. The date is the same
	// in both starts, so the quiet one has not used up the offer of the day.
	leaveInPurse(299);
	offerOn({2027, 5, 2, 12}, "FirstPurchaseAd");

	// With this flag set the first purchase is no longer offered, and the later offers get their
	// turn. At 1598 cents that is the gem card; with a full purse on the next day it is the summer
	// pack.
	player.garrison.hasMadeFirstPurchaseRewardBuy = true;
	play.setDate({2027, 7, 1, 12});
	leaveInPurse(1598);
	offerOn({2027, 7, 1, 12}, "GemCardAd");
	play.press(Key::Escape);
	play.setDate({2027, 7, 2, 12});
	Purse::open().fill();
	offerOn({2027, 7, 2, 12}, "SummerPackAd");
	play.tap("SummerPackAd/Panel/Buy");
	// Escape answers the store's question with no. The offer has to stay open after that, so that
	// the same button can be pressed again and the purchase go through.
	play.press(Key::Escape);
	EXPECT_TRUE(play.sees("SummerPackAd")) << "the store's question was declined";
	play.tap("SummerPackAd/Panel/Buy");
	sayYesToTheStore(play);
	EXPECT_FALSE(play.sees("SummerPackAd"));
	EXPECT_TRUE(player.garrison.hasBought(TheRedeemer::BundleEventPack));

	offerOn({2027, 7, 3, 12}, "GemCardAd");
	// A card with 30 days left, last counted on a date after the 4th, takes the gem card out of
	// the running. The summer pack is already bought, so the start falls back on the cat box.
	player.m_gemMonthlyCardSmallDayAmount = 30;
	player.m_gemMonthlyCardSmallLastTime = DateTime(2027, 7, 5);
	offerOn({2027, 7, 4, 12}, "AdCatBoxPopup"); // no offer is left, so the start was a quiet one
}

PLAY(TheCalendarFollowsTheOfferAndAllThatItLedTo) {
	// Set before the hall is entered, so that the purchaser already finds the store down when it
	// is first asked for.
	LocalStore::instance().troubles.isDown = true;
	Player& player = enterHallWithStore(play);
	// Clearing the time of the last offer makes one due again on the same day. Of the stamps that
	// beDoneWithTodaysVisitors sets, only m_boughtTime is renewed here; the calendar's own are
	// left alone, because the calendar is what has to follow.
	const auto answerOfferWith = [&](const char* button) {
		player.m_lastPurchaseAdShown = {};
		player.m_boughtTime = ZevrinTimeWrapper::Now();
		startPlayingAgain(play);
		play.tap(joined("FirstPurchaseAd/Panel/", button));
		play.wait(0.5);
	};
	answerOfferWith("Close");
	EXPECT_TRUE(play.sees("CalendarPopup"));

	// Without a store the button leads to the shop, and the calendar holds back until the shop is
	// closed.
	answerOfferWith("Buy");
	EXPECT_TRUE(play.sees("Shop"));
	EXPECT_FALSE(play.sees("CalendarPopup"));
	play.press(Key::Escape);
	play.wait(0.5);
	EXPECT_TRUE(play.sees("CalendarPopup"));

	LocalStore::instance().troubles.isDown = false;
	// The purchaser needs a while to notice that the store is back. Pressing Buy before that would
	// lead to the shop again instead of to the store's question.
	play.waitUntil("the store", [] { return Purchaser::m_isInitialized; });
	answerOfferWith("Buy");
	sayYesToTheStore(play);
	endTheCheer(play);
	EXPECT_FALSE(play.sees("CalendarPopup")) << "the thanks for a first purchase come before";
	play.tap("NewCustomerRewardPopup/Panel/Close");
	play.wait(0.5);
	EXPECT_TRUE(play.sees("CalendarPopup"));
}

// Covers the offer that follows a rise in level while nothing can be sold. The key Q opens the
// quest board first, to show that the board gives way both when an offer comes and when there is
// none.
PLAY(AnOfferLeadsToTheShopWhileTheStoreIsDown) {
	LocalStore::instance().troubles.isDown = true;
	enterHallWithStore(play);
	reachLevel(4);
	play.press(Key::Q);
	// Called directly in place of closing a level-up popup; this is the moment at which the game
	// looks for an offer.
	GarrisonLevelUp::OnLevelUpPopupClosed();
	play.wait(0.4);
	EXPECT_EQ(play.label("FirstPurchaseAd/Panel/Buy"), "Loading...");
	EXPECT_FALSE(play.sees("QuestBoard"));
	play.tap("FirstPurchaseAd/Panel/Buy");
	EXPECT_TRUE(play.sees("Shop"));
	EXPECT_FALSE(play.sees("QuestBoard"));
	EXPECT_EQ(Player::instance().m_lastPurchaseAdShown, DateTime()) << "an offer after a level is not that of the day";
	play.press(Key::Escape);
	EXPECT_FALSE(play.sees("QuestBoard"));

	reachLevel(44); // to which nothing but the special offer is made
	// Counting the special offer as bought leaves nothing to offer at this level, so the hall
	// itself has to be on top afterwards.
	Player::instance().garrison.addBoughtItem("sku.tw.bundle.specialoffer");
	play.press(Key::Q);
	GarrisonLevelUp::OnLevelUpPopupClosed();
	play.wait(0.4);
	EXPECT_TRUE(ScreenStack::instance().isBaseOnTop()) << "the board closes all the same";
}

// Checks that the money a player starts with covers the early offers: the first purchase and the
// special offer are paid from one purse, the gem card from another new one.
PLAY(ANewPurseHoldsEnoughForWhatIsOfferedFirst) {
	Player& player = enterHallWithStore(play);
	play.setDate({2027, 7, 2, 12}); // a season's pack is on sale, too
	// Reaches the level, takes the offer that comes and pays for it. closeAll then clears away
	// whatever the purchase has put on the screen, so that the next offer starts from the bare
	// hall.
	const auto takeOfferAt = [&](int level, const char* offer) {
		reachLevel(level);
		GarrisonLevelUp::OnLevelUpPopupClosed();
		play.wait(0.5);
		ASSERT_TRUE(play.sees(offer)) << offer;
		play.tap(joined(offer, "/Panel/Buy"));
		sayYesToTheStore(play);
		EXPECT_FALSE(play.sees(offer)) << offer;
		ScreenStack::instance().closeAll();
	};
	// Emptying the purse is not enough: begin() has to follow to make it the purse of a new
	// player.
	const auto takeANewPurse = [&] {
		player.storeAccount.purse = {};
		player.storeAccount.purse.begin();
	};
	takeANewPurse();
	takeOfferAt(4, "FirstPurchaseAd");
	takeOfferAt(8, "SpecialOfferAd"); // which is gone tomorrow
	takeANewPurse();
	takeOfferAt(16, "GemCardAd");
}

PLAY(AnOfferSaysWhenThePurseHoldsEnough) {
	enterHallWithStore(play);
	reachLevel(8);
	GarrisonLevelUp::OnLevelUpPopupClosed();
	play.wait(0.5);
	play.press(Key::Escape);
	// Leaves exactly 480 cents, too little for the special offer. The payment comes before the
	// offer is opened, so the window has to show the wait from its first moment.
	Purse::open().pay(Purse::open().cents() - 480);
	play.tap("Offers/Special");
	play.wait(0.5);
	play.picture("offers-empty-purse");
	EXPECT_FALSE(play.find("SpecialOfferAd/Panel/Buy")->find<Button>()->isWithinReach());
	EXPECT_TRUE(play.label("SpecialOfferAd/Panel/Times/Wait").starts_with("You will have enough in 13h 34m"));
	// Fourteen hours are 26 minutes more than the 13h 34m announced. The window stays open
	// meanwhile, so the button and the waiting line have to change without its being opened again.
	play.skip(TimeSpan::fromHours(14));
	EXPECT_TRUE(play.find("SpecialOfferAd/Panel/Buy")->find<Button>()->isWithinReach());
	EXPECT_FALSE(play.sees("SpecialOfferAd/Panel/Times/Wait"));
}

PLAY(TheSpecialOfferRunsForADayAndIsSoldOnce) {
	Player& player = enterHallWithStore(play);
	EXPECT_FALSE(play.sees("Offers/Special"));
	reachLevel(8);
	GarrisonLevelUp::OnLevelUpPopupClosed();
	play.wait(0.5);
	play.picture("offers-special");
	play.press(Key::Escape);
	// Remembered so that the clock can be turned back to the offer's beginning below, after its
	// day has run out once.
	const DateTime begun = Clock::now();
	play.tap("Offers/Special");
	// The skip happens with the offer open, so this covers both the window closing by itself and
	// the button leaving the hall.
	play.skip(TimeSpan::fromHours(24));
	EXPECT_FALSE(play.sees("SpecialOfferAd")) << "it closes with the offer";
	EXPECT_FALSE(play.sees("Offers/Special"));

	// Back at the start the offer has its time again. When the button is missing after the
	// purchase, it is because the offer is sold and not because it has run out.
	play.setDate(begun);
	play.waitFor("Offers/Special");
	const int gems = player.garrison.Gems();
	play.tap("Offers/Special");
	play.wait(0.4);
	play.tap("SpecialOfferAd/Panel/Buy");
	sayYesToTheStore(play);
	EXPECT_EQ(player.garrison.Gems(), gems + 60);
	EXPECT_EQ(player.garrison.catSpeedBattlePotion(), 3);
	EXPECT_TRUE(player.cats.isCatCollected("cordelia_common"));
	EXPECT_FALSE(play.sees("Offers/Special"));
}

PLAY(WhoComesBackIsGivenWhatTheSavedGameHoldsOnce) {
	LocalStore::instance().troubles.isDown = true; // what is free needs no store
	Player& player = enterHallWithStore(play);
	// The amount comes first in an entry: 40 gems, 2 potions, one hero. The third entry has
	// neither reward nor craftable and must not get a tile, so four entries fill three tiles. The
	// loop below then fills the icebox to its limit, so that the hero arrives when there is no
	// room for another cat.
	player.m_retentionRewards = {{1, RewardEnum::SpecialCat, {}, "maren_common"},
	                             {40, RewardEnum::Gem, {}, ""},
	                             {1, RewardEnum::NONE, AlchemyCraftables::None, ""},
	                             {2, RewardEnum::NONE, AlchemyCraftables::CatSpeed_Battle_Potion, ""}};
	while (!IceboxLimit().IsNextCatOverLimit(0)) player.cats.GenerateNewCat("poppy_common");
	const int gems = player.garrison.Gems();
	// Begins the given day in May with the other visitors out of the way and tells whether the
	// gift is on the screen. It changes the date and reopens the game, so what was open before is
	// gone.
	const auto isOfferedOn = [&](int day) {
		play.setDate({2027, 5, day, 12});
		beDoneWithTodaysVisitors();
		startPlayingAgain(play);
		return play.sees("RetentionAd");
	};
	ASSERT_TRUE(isOfferedOn(1));
	play.picture("offers-retention");
	EXPECT_FALSE(play.sees("SpecialOfferTile4")) << "one entry names nothing";
	// Closing is not taking: the same gift has to come again on the 2nd, and only Buy ends it, as
	// the 3rd shows.
	play.tap("RetentionAd/Panel/Close");

	ASSERT_TRUE(isOfferedOn(2)) << "it waits";
	play.tap("RetentionAd/Panel/Buy");
	play.wait(1);
	play.picture("offers-retention-taken");
	EXPECT_FALSE(play.sees("RetentionAd"));
	EXPECT_FALSE(play.sees("PopupPurchaseCompleteDefault")) << "nothing covers the hero's box";
	EXPECT_EQ(player.garrison.Gems(), gems + 40);
	EXPECT_EQ(player.garrison.catSpeedBattlePotion(), 2);
	EXPECT_TRUE(player.cats.isCatCollected("maren_common"));
	EXPECT_EQ(IceboxLimit().CatAmount(), IceboxLimit().MaxLimit());
	EXPECT_FALSE(isOfferedOn(3));
}

PLAY(AFirstPurchaseInTheShopEarnsThanks) {
	Player& player = enterHallWithStore(play);
	play.tap("Places/Shops");
	play.wait(0.4);
	const auto gems = ShopDatabase::LoadItemsByTabType(TabType::Gems);
	// The position among the gems counts from 0, the display cases from 1, so the item at position
	// 0 stands in TallDisplayCase1.
	const auto place = std::ranges::find(gems, ShopDatabase::GetItemByID("sku.tw.gems.small")) - gems.begin();
	play.tap(joined("TallDisplayCase", place + 1));
	play.wait(0.5);
	play.picture("offers-first-gems");
	play.tap("Offer/Buy");
	sayYesToTheStore(play);
	endTheCheer(play);
	play.picture("offers-thanks");
	play.tap("NewCustomerRewardPopup/Panel/Close");
	// Closing the thanks leads back to the shop and claims nothing. The game is quit in this
	// state, and the next test takes it up from there.
	EXPECT_EQ(ScreenStack::instance().top()->object()->name(), "Shop");
	EXPECT_FALSE(player.garrison.hasClaimedFirstPurchaseReward);
	play.quit();
}

PLAY_AFTER(AFirstPurchaseInTheShopEarnsThanks, TheThanksWaitAndBringAHeroWhoIsNew) {
	Player& player = enterHallWithStore(play);
	// Owning this hero beforehand forces the choice to fall on another one, which the check on
	// firstPurchaseRewardCat relies on.
	player.cats.GenerateNewCat("rita_common");
	const int gems = player.garrison.Gems();
	play.wait(1.1);
	EXPECT_TRUE(play.sees("Goods/Offers/New"));
	play.tap("Goods/Offers");
	play.wait(0.3);
	play.picture("offers-thanks-wait");
	play.tap("Offers/FirstBuy");
	play.wait(0.4);
	play.tap("NewCustomerRewardPopup/Panel/Claim");
	EXPECT_NE(player.garrison.firstPurchaseRewardCat, "rita_common");
	EXPECT_TRUE(player.cats.isCatCollected(player.garrison.firstPurchaseRewardCat));
	EXPECT_EQ(player.garrison.amount(player.garrison.firstPurchaseRewardEmber), 10);
	EXPECT_EQ(player.garrison.Gems(), gems + 100);
	EXPECT_EQ(player.garrison.amount(RewardEnum::RareCloth), ZevUtil::getMatMaxStorage(RewardEnum::RareCloth));
	EXPECT_FALSE(play.sees("Offers/FirstBuy"));
}

PLAY(TimePlayedBringsALadderOfGifts) {
	Player& player = enterHallWithStore(play);
	// Counts the seconds one by one, as the running game does: 25 minutes are 1500 calls. The
	// clock doesn't move for them, unlike in the skip below, which brings no gift.
	const auto playFor = [&](int minutes) {
		for (int second = 0; second < minutes * 60; ++second) player.AddTotalSecondsInGame();
		play.wait(1.1);
	};
	const int gems = player.garrison.Gems(), gold = player.garrison.Gold();
	play.skip(TimeSpan::fromHours(5));
	EXPECT_FALSE(play.sees("Gifts/New")) << "only time in the game counts";
	play.tap("Offers/Gifts");
	playFor(25);
	// The second gift is claimed before the first, so 25 minutes have to be enough for both and
	// the order must be free.
	play.tap("TimedGift2/Claim");
	play.wait(0.2);
	play.picture("offers-timed");
	EXPECT_EQ(player.garrison.Gems(), gems + 10);
	play.tap("TimedGift1/Claim");
	EXPECT_EQ(player.garrison.Gold(), gold + 2000);
	play.press(Key::Escape);
	play.wait(0.4);
	EXPECT_FALSE(play.sees("Gifts/New"));

	const auto& ladder = GarrisonSettings::instance().m_freeTimedOffers;
	// Gifts are stored by their index from 0, so the two claimed above are 0 and 1. The loop marks
	// the rest except the last: in a ladder of ten, 2 to 8 are marked and 9 stays open.
	for (int gift = 2; gift < std::ssize(ladder) - 1; ++gift) player.m_claimedFreeTimedOffers.push_back(gift);
	playFor(static_cast<int>(ladder.back().minutesToComplete));
	play.tap("Offers/Gifts");
	play.wait(0.4);
	EXPECT_TRUE(play.sees("TimedGift2/Collected")) << "the window ends with the last gift";
	// The numbers are places in the window, not on the ladder: the last gift stands in the third
	// place, after one that is already collected. Once it is claimed, the button leaves the hall.
	play.tap("TimedGift3/Claim");
	play.press(Key::Escape);
	EXPECT_FALSE(play.sees("Offers/Gifts"));
}

PLAY(PupcallerJoinsLateInTheStory) {
	Player& player = enterHallWithStore(play);
	EXPECT_FALSE(play.sees("Offers/Pupcaller"));
	// Jumps ahead in the story without playing it. The hall is already open, so the button has to
	// appear there by itself.
	player.QuestM.m_currentStoryIndex = 18;
	play.waitFor("Offers/Pupcaller");
	play.tap("Offers/Pupcaller");
	EXPECT_TRUE(player.cats.isCatCollected("pupcaller_common"));
	EXPECT_FALSE(play.sees("Offers/Pupcaller"));
}

PLAY(ASetIsOnlyBoughtWhenAllOfItIsOwned) {
	Player& player = enterHallWithStore(play);
	const Ref<ShopItem> set = ShopDatabase::GetItemByID("sku.tw.outfitbundle.ukraine2022");
	// One piece of the set is owned from the start, which must not make the set count as bought.
	player.garrison.addBoughtItem("playercat_face_SunnyEyes_Blue");
	play.tap("Places/Shops");
	play.wait(0.4);
	play.tap("Shop/Sunflowers");
	play.wait(0.4);
	play.picture("offers-set");
	EXPECT_FALSE(set->isBought());
	// With these two pieces added nothing of the set is left to sell. The set is asked only after
	// its display case has been shown again.
	player.garrison.addBoughtItem("playercat_outfit_Sunflower_Blue");
	player.garrison.addBoughtItem("playercat_item_Sunflower_Yellow");
	lazy<PopupDisplayCase>()->Show(set);
	EXPECT_TRUE(set->isBought());
	play.press(Key::Escape);
	EXPECT_FALSE(play.sees("Shop/Sunflowers"));

	lazy<PopupPurchaseCompleteCatOutfit>().another()->Show("knight_shiny");
	play.wait(3);
	play.picture("offers-new-look");
	play.press(Key::Escape);
	EXPECT_FALSE(play.sees("PopupPurchaseCompleteCatOutfit"));
}

PLAY(ALateReceiptIsNotTakenForTheItemOnShow) {
	enterHallWithStore(play);
	// The payment hangs after the player's yes, so the receipt for the gems is still due when the
	// case already shows the contract. OnPaid then delivers it.
	LocalStore::instance().troubles.hangs = true;
	lazy<PopupDisplayCase>()->Show(ShopDatabase::GetItemByID("sku.tw.gems.large"));
	lazy<PopupDisplayCase>()->BuyButtonClicked();
	sayYesToTheStore(play);
	bool isTold = false;
	lazy<PopupDisplayCase>()->Show(ShopDatabase::GetItemByID("contract.hero"), [&] { isTold = true; });
	LocalStore::instance().OnPaid();
	play.wait(0.2);
	EXPECT_TRUE(play.sees("PopupPurchaseCompleteDefault"));
	EXPECT_TRUE(play.sees("PopupDisplayCase"));
	// The callback belongs to the contract. The receipt for the gems may bring their own popup but
	// must neither call it nor close the case.
	EXPECT_FALSE(isTold);
}
