/*
 * Buys from the tabs of the exclusive shop by tapping objects by name, then compares labels,
 * screens and the player's amounts with what the purchase should have brought. The plays start
 * through visitTheExclusiveShop, whose returned garrison serves to set up funds and to check
 * results. Payment goes one of two ways: payInPopup for gold, gems and tickets, or the store's
 * sheet for money. BothCardsAreCollectedToTheirLastDay builds on the state that
 * ACardLeadsToItsFirstDay leaves, so a change to the earlier play shifts the numbers of the later
 * one.
 */
#include "core/settings/GarrisonSettings.h"
#include "engine/interface/Button.h"
#include "frame/screens/ScreenStack.h"
#include "heroes/IceboxLimit.h"
#include "services/store/Purse.h"
#include "shop/Purchaser.h"
#include "shop/ShopDatabase.h"
#include "shop/cards/GemMonthlyCardManager.h"
#include "shop/cards/TokenMonthlyCardManager.h"
#include "tests/play/EnterHall.h"
#include "tests/play/exclusive/Buying.h"

#include <gtest/gtest.h>

namespace {
GarrsionData& visitTheExclusiveShop(Play& play, std::string_view tab) {
	enterHallAfterLessons(play);
	Purchaser::instance();
	play.tap("Places/Shops");
	play.tap("Arrows/Next");
	play.tap(tab);
	play.wait(0.5);
	return Player::instance().garrison;
}

int partsFromBoxes() {
	return static_cast<int>(std::ranges::count_if(GarrisonSettings::instance().m_boxOutfits, [](const auto& outfit) {
		return Player::instance().garrison.hasUnlockedBoxOutfit(outfit.id);
	}));
}
} // namespace

PLAY(AnOutfitBoxCostsAShardThenGoldThenGems) {
	GarrsionData& garrison = visitTheExclusiveShop(play, "Tabs/Cards");
	// Set while another tab is open, so that the outfits page finds the shard when it appears.
	garrison.setAmount(RewardEnum::OutfitBoxShard, 1);
	garrison.setGold(15000);
	garrison.setGems(0);
	play.tap("Tabs/Outfits");
	EXPECT_EQ(play.label("Box/Buy/Amount"), "1");
	play.tap("Box/Buy");
	payInPopup(play);
	// The payment itself has to grant the part; unpackBox merely shows it afterwards.
	EXPECT_EQ(partsFromBoxes(), 1) << "before the box is opened";
	unpackBox(play, "outfit-box-opened");
	EXPECT_FALSE(play.sees("Tabs/Outfits/New"));
	EXPECT_EQ(garrison.Gold(), 15000);

	// The shard is gone, so this box takes the 15000 gold. Gold pays for one box a week, which is
	// why the next price is 40 gems until seven days have passed.
	play.tap("Box/Buy");
	payInPopup(play);
	unpackBox(play);
	EXPECT_EQ(Player::instance().stats().boxOpens.outfitBox, 2);
	EXPECT_EQ(play.label("Box/Buy/Amount"), "40");
	play.picture("exclusive-outfits");
	play.tap("Box/Contents");
	play.wait(0.5);
	play.picture("outfit-box-contents");
	play.tap("OutfitBoxPart2");
	play.waitFor("PlayerCatPopup");
	play.press(Key::Escape);
	play.press(Key::Escape);

	play.skip(TimeSpan::fromDays(7));
	play.wait(1);
	EXPECT_EQ(play.label("Box/Buy/Amount"), "15 000") << "a new week, while the page is open";

	garrison.setGold(0);
	play.tap("Box/Buy");
	play.wait(0.4);
	// One tap is enough here: without the gold it leads straight to the other shop, so payInPopup
	// with its two taps isn't used.
	play.tap("Offer/Buy");
	EXPECT_TRUE(play.sees("Shop"));
	EXPECT_FALSE(play.sees("ExclusiveShop"));
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Shop);
	play.press(Key::Escape);
	EXPECT_TRUE(ScreenStack::instance().isBaseOnTop());
}

PLAY(AnOutfitThatThePlayerHasIsMadeUpFor) {
	GarrsionData& garrison = visitTheExclusiveShop(play, "Tabs/Outfits");
	// What makes up for a duplicate may be gold, gems or common tickets, so the three are summed.
	const auto wealth = [&] {
		return garrison.Gold() + garrison.amount(RewardEnum::Gem) + garrison.amount(RewardEnum::CatTicketCommon);
	};
	garrison.setGold(15000);
	// The box costs the 15000 gold just set. With 5 gems and 2 tickets, wealth is 15007 and before
	// is 7; after paying it is 7 again, and whatever lies above that is the compensation.
	const int before = wealth() - 15000;
	play.tap("Box/Buy");
	// This has to come after the tap on Box/Buy: once the player has the whole list, that button
	// can't be pressed, as the last check shows.
	for (const auto& outfit : GarrisonSettings::instance().m_boxOutfits) garrison.addUnlockedBoxOutfit(outfit.id);
	payInPopup(play);
	unpackBox(play, "outfit-box-duplicate");
	EXPECT_GT(wealth(), before);
	EXPECT_TRUE(play.sees("Box/Complete"));
	EXPECT_FALSE(play.find("Box/Buy")->find<Button>()->isInteractable());
}

PLAY(ALimitedPackIsSoldOnceAndOnlyToWhoHasABed) {
	visitTheExclusiveShop(play, "Tabs/Packs");
	play.picture("exclusive-packs");
	play.tap("SlimPackCard1");
	play.wait(0.4);
	EXPECT_FALSE(play.sees("StoreSheet")) << "its answer would lie under the hand";
	play.tap("SlimPackCard1/Buy");
	sayYesToTheStore(play);
	unpackBox(play);
	EXPECT_TRUE(Player::instance().m_hasBoughtEssentialPack);
	play.wait(1);
	play.picture("exclusive-packs-bought");
	play.tap("SlimPackCard1/Owned");
	play.wait(0.4);
	EXPECT_FALSE(play.sees("StoreSheet"));
	EXPECT_EQ(play.label("Packs/Message/Bubble"), "You have this pack already.");

	while (!IceboxLimit().IsNextCatOverLimit(0)) ShopDatabase::getContract("novice")->GrantCat();
	// The loop above has granted cats until one more would be over the icebox limit, so the
	// limit's popup must come up in place of the store's sheet.
	play.tap("SlimPackCard2/Buy");
	EXPECT_TRUE(play.sees("BuyIceboxLimitPopup"));
	EXPECT_FALSE(play.sees("StoreSheet"));

	play.press(Key::Escape);
	play.tap("Tabs/Stars");
	play.tap("Banner/Poster");
	play.wait(0.5);
	play.tap("Hero/Buy");
	EXPECT_TRUE(play.sees("BuyIceboxLimitPopup")) << "nor is a star who is sold without the purchase popup";
	EXPECT_FALSE(play.sees("StoreSheet"));
}

PLAY(AStarWhoWasBoughtStepsBack) {
	visitTheExclusiveShop(play, "Tabs/Stars");
	play.picture("exclusive-stars");
	play.tap("Banner/Poster");
	play.wait(0.5);
	play.picture("offers-tolvane");
	EXPECT_EQ(play.label("Hero/Buy"), "$8.99");
	play.tap("Hero/Buy");
	sayYesToTheStore(play);
	unpackBox(play);
	// A star that was bought moves towards the back: Tolvane leaves the banner for the fourth
	// case, and Emerald below goes from the first case to the third.
	EXPECT_EQ(play.label("PortraitDisplayCase4/Title"), "Tolvane");

	EXPECT_EQ(play.label("PortraitDisplayCase1/Title"), "Emerald");
	play.tap("PortraitDisplayCase1");
	play.wait(0.4);
	// The first star was paid from the same purse, so it is filled up again before the second.
	Purse::open().fill();
	play.tap("Offer/Buy");
	sayYesToTheStore(play);
	unpackBox(play);
	EXPECT_EQ(play.label("PortraitDisplayCase3/Title"), "Emerald");
}

PLAY(ACardLeadsToItsFirstDay) {
	GarrsionData& garrison = visitTheExclusiveShop(play, "Tabs/Cards");
	EXPECT_FALSE(play.sees("PackCard3")) << "tokens are for older garrisons";
	garrison.overwriteLevel(20);
	// The tab is tapped again after the level changes, so that the page is shown anew with the
	// token card.
	play.tap("Tabs/Cards");
	// Starting from zero makes the 20 gems at the end the exact yield of the two purchases and
	// their first claims.
	garrison.setGems(0);
	for (const auto& [offer, page] : {std::pair("PackCard1", "Pages/GemCard"), {"PackCard3", "Pages/TokenCard"}}) {
		play.tap(offer);
		play.wait(0.4);
		play.tap("Offer/Buy");
		sayYesToTheStore(play);
		play.waitFor(page);
		endTheCheer(play);
		play.tap(joined(page, "/Claim"));
		EXPECT_TRUE(play.sees("CardDay1/Taken"));
		play.skip(TimeSpan::fromDays(2));
		EXPECT_TRUE(play.sees("CardDay2/Next"));
		play.picture(joined("card-", offer));
		play.press(Key::Escape);
		EXPECT_TRUE(ScreenStack::instance().isBaseOnTop());
		EXPECT_EQ(StateManager::instance().getState(), StateEnum::Mainhall);
		play.wait(0.5);
		// Escape has led back to the hall, so the shop is opened again, this time by key instead
		// of Places/Shops.
		play.press(Key::S);
		play.tap("Arrows/Next");
		play.tap("Tabs/Cards");
		EXPECT_TRUE(play.sees(joined(offer, "/Owned")));
	}
	play.wait(0.5);
	play.picture("exclusive-cards");
	EXPECT_EQ(garrison.amount(RewardEnum::Gem), 20);
}

PLAY_AFTER(ACardLeadsToItsFirstDay, BothCardsAreCollectedToTheirLastDay) {
	GarrsionData& garrison = visitTheExclusiveShop(play, "Tabs/Cards");
	play.press(Key::Escape);
	play.wait(0.5);
	play.tap("Goals/Daily");
	// Asks for the number of due days once, before the first claim, because claiming may lower it.
	// With nothing due, it just opens the card's tab.
	const auto collect = [&](const char* card, int (*daysDue)()) {
		play.tap(joined("Tabs/", card));
		for (int days = daysDue(); days > 0; --days) play.tap(joined("Pages/", card, "/Claim"));
	};
	// The gaps cover a single day, several days at once, and with 40 more days than the 29 claims
	// a card still has, so the number due must stop at the card's end.
	for (const int daysAway : {1, 9, 1, 40}) {
		play.skip(TimeSpan::fromDays(daysAway));
		collect("GemCard", &GemMonthlyCardManager::GetDaysCollectable);
		collect("TokenCard", &TokenMonthlyCardManager::GetDaysCollectable);
	}
	play.wait(1.1);
	play.picture("card-used-up");
	// The earlier play left 20 gems, and the 29 claims that remained bring 2 each: 20 + 58 = 78.
	EXPECT_EQ(garrison.Gems(), 20 + 29 * 2);
	EXPECT_EQ(TokenMonthlyCardManager::card().daysLeft(), 0);
	play.press(Key::Escape);
	play.wait(0.5);
	play.tap("Goals/Daily");
	EXPECT_FALSE(play.sees("Tabs/GemCard") || play.sees("Pages/TokenCard"));

	play.press(Key::Escape);
	play.press(Key::S);
	play.tap("Arrows/Next");
	play.press(Key::Right);
	EXPECT_TRUE(play.sees("PackCard1/Buy")) << "it is for sale again";
}

PLAY(TheSubscriptionDoublesQuestsUntilThePurseIsShort) {
	visitTheExclusiveShop(play, "Tabs/Cards");
	const auto isDoubling = [] {
		return bool(Player::instance().m_buffManager.getAvailableBuff("DoubleGoldDoubleExp"));
	};
	play.tap("PackCard2");
	play.wait(0.4);
	play.tap("Offer/Buy");
	sayYesToTheStore(play);
	endTheCheer(play);
	EXPECT_TRUE(isDoubling());
	play.skip(TimeSpan::fromDays(7.1));
	// Paying out the whole balance leaves nothing for a renewal after the week, so the buff has to
	// end within the time allowed below.
	Purse::open().pay(Purse::open().cents());
	play.waitUntil(
	    "it has lapsed", [&] { return !isDoubling(); }, 61);
	play.wait(0.4);
	play.picture("subscription-over");
}
