/*
 * Visits the seasonal fair and the hall's event offers on chosen dates, buys there, and checks
 * what was granted and what remains on show. Dates decide nearly everything here, so the plays set
 * the clock before entering and skip time to cross the start or end of a phase. A skip with a
 * popup open checks that the screen doesn't outlive its event. Purchases for money go through
 * buyForMoney, while gems go through payInPopup.
 */
#include "avatar/PlayerCatSpriteDatabase.h"
#include "events/roulette/EventRouletteSettings.h"
#include "frame/screens/ScreenStack.h"
#include "services/store/Purse.h"
#include "shop/ShopDatabase.h"
#include "tests/play/fair/AtTheFair.h"

#include <gtest/gtest.h>

namespace {
// Counts numbered objects of five kinds, going up from 1 until a number isn't seen. A gap ends the
// count of that kind: with EggCase1, EggCase2 and EggCase4 on show it adds 2.
int tilesOnShow(Play& play) {
	int tiles = 0;
	for (const char* tile : {"EventDisplayCase", "BigEventDisplayCase", "EggCase", "BigEggCase", "RouletteCard"}) {
		for (int number = 1; play.sees(joined(tile, number)); ++number) ++tiles;
	}
	return tiles;
}

void buyForMoney(Play& play) {
	play.wait(0.4);
	play.tap("Offer/Buy");
	sayYesToTheStore(play);
}
} // namespace

PLAY(EveryEventStocksEveryTabOfItsShop) {
	enterHallAfterLessons(play);
	Purchaser::instance();
	for (const auto& event : ZevrinEventManager::getSettings().m_events) {
		SCOPED_TRACE(event.kind());
		// Four days before the end is late enough for the Phase tab, which the autumn fair doesn't
		// have yet on 12 October. An event that ends on 5 November is visited on the 1st.
		play.setDate(DateTime(2031, event.m_endMonth, event.m_endDay).addDays(-4));
		play.wait(1.1);
		// The hall is entered once for the whole loop, so whatever a new date has opened is closed
		// before the fair is tapped.
		ScreenStack::instance().closeAll();
		play.wait(0.3);
		play.tap("Season/Fair");
		for (const char* tab : {"Goods", "Heroes", "Phase", "Costumes", "Eggs", "Looks", "Wheel"}) {
			play.tap(joined("Tabs/", tab));
			play.wait(0.1);
			EXPECT_GE(tilesOnShow(play), 2) << tab;
			play.picture(joined("fair-", tab, "-", event.kind()));
		}
		play.tap("Side/All"); // which shows every prize
		play.wait(0.1);
		// A prize with an unlock id must be found in the shop's database, or it couldn't be looked
		// up there when won; prizes with an empty id pass.
		for (const auto& bundle : EventRouletteSettings::instance().getCurrentEventBundle()->bundles) {
			for (const auto& prize : bundle.rewards)
				EXPECT_TRUE(prize.unlockId().empty() || ShopDatabase::GetItemByID(prize.unlockId()))
				    << prize.unlockId();
		}
		ScreenStack::instance().closeAll();
	}
}

PLAY(TheFairSellsItsGoods) {
	GarrsionData& garrison = visitTheFair(play, autumnDay, "Tabs/Goods");
	EXPECT_FALSE(play.sees("Tabs/Phase"));
	play.tap("BigEventDisplayCase1");
	buyForMoney(play);
	play.wait(0.4);
	play.picture("fair-goods-bought");
	EXPECT_EQ(garrison.amount(RewardEnum::Halloween_Bones), 500);
	play.wait(0.5);
	play.tap("EventMaterialCheer/Around");

	play.tap("Tabs/Heroes");
	EXPECT_EQ(tilesOnShow(play), 2);
	// From noon on 12 October to midnight before the 21st is 8 days and 12 hours, hence 8d.
	EXPECT_TRUE(play.label("MoreHeroes").starts_with("More heroes arrive in 8d"));
	play.wait(0.2);
	play.picture("fair-more-heroes");

	garrison.setGems(55);
	play.tap("Tabs/Costumes");
	play.tap("BigEventDisplayCase1");
	play.wait(0.5);
	play.picture("fair-set");
	payInPopup(play);
	endTheCheer(play);
	EXPECT_TRUE(PlayerCatSpriteDatabase::instance().getCatWeapon("Scythe_Black").isOwned());
	// The set was bought from the first case, yet the third must show as owned too, as the
	// purchase isn't confined to its own tile.
	EXPECT_TRUE(play.sees("BigEventDisplayCase3/Owned"));

	play.tap("Tabs/Eggs");
	play.tap("EggCase2");
	EXPECT_TRUE(play.sees("AlchemyStation"));
	EXPECT_FALSE(play.sees("EventShopPanel"));
}

PLAY(MoreHeroesArriveBeforeThePlayersEyes) {
	visitTheFair(play, DateTime(2026, 10, 20, 23, 59), "Tabs/Heroes");
	EXPECT_EQ(tilesOnShow(play), 2);
	EXPECT_FALSE(play.sees("Tabs/Phase"));
	// One minute takes 20 October 23:59 to the 21st, when the third hero and the Phase tab arrive
	// while the page is open.
	play.skip(TimeSpan::fromMinutes(1));
	play.wait(1.1);
	EXPECT_EQ(tilesOnShow(play), 3);
	EXPECT_EQ(play.label("MoreHeroes"), "");
	play.tap("Tabs/Phase");
	EXPECT_EQ(tilesOnShow(play), 2);
}

PLAY(ALookIsSoldOnlyToWhoHasItsHero) {
	visitTheFair(play, DateTime(2026, 12, 1), "Tabs/Looks");
	play.tap("BigEventDisplayCase1");
	EXPECT_FALSE(play.sees("PopupDisplayCase"));
	play.tap("BigEventDisplayCase2");
	EXPECT_TRUE(play.sees("PopupDisplayCase"));
	// 45 days from 1 December lead to 15 January, past the event, so the open popup must close by
	// itself.
	play.skip(TimeSpan::fromDays(45));
	EXPECT_TRUE(ScreenStack::instance().isBaseOnTop()) << "the question goes with its event";
}

PLAY(OnlyWhoLeavesTheFairGetsItsLastOffer) {
	GarrsionData& garrison = visitTheFair(play, autumnDay, "Tabs/Goods");
	// Leaves exactly 800 cents, whatever the purse held before.
	Purse::open().pay(Purse::open().cents() - 800);
	play.press(Key::Escape);
	EXPECT_FALSE(play.sees("ShopPromotionPopup")) << "not at the very first time";
	play.wait(0.4);
	play.tap("Season/Fair");
	// Moving on to the neighbouring shop doesn't count as leaving the fair, so no offer may
	// appear.
	play.tap("Arrows/Next");
	EXPECT_TRUE(play.sees("Shop"));
	EXPECT_FALSE(play.sees("ShopPromotionPopup"));
	play.tap("Arrows/Before");
	const int cents = Purse::open().cents();
	Purse::open().pay(cents);
	play.press(Key::Escape);
	play.wait(0.5);
	EXPECT_FALSE(play.sees("ShopPromotionPopup")) << "it waits for a purse that holds enough";
	// Filling up and then paying the surplus brings the purse back to the 800 cents noted above.
	Purse::open().fill();
	Purse::open().pay(Purse::open().cents() - cents);
	play.tap("Season/Fair");
	play.press(Key::Escape);
	play.wait(0.5);
	// The smaller offer is within the 800 cents and has no waiting time; the larger one tells how
	// long it takes until the purse holds enough.
	EXPECT_FALSE(play.sees("Panel/Some/Wait"));
	EXPECT_TRUE(play.label("Panel/Plenty/Wait").starts_with("You will have enough in 5d"));
	play.picture("fair-promotion");
	play.tap("Panel/Some/Buy");
	sayYesToTheStore(play);
	EXPECT_FALSE(play.sees("ShopPromotionPopup"));
	EXPECT_EQ(garrison.amount(RewardEnum::Halloween_Bat), 500);
}

PLAY(AnEventsPackIsSoldOnceAYear) {
	visitTheFair(play, autumnDay, "Tabs/Goods");
	play.tap("Banner/Offer");
	play.wait(0.5);
	play.picture("fair-pack");
	buyForMoney(play);
	unpackBox(play);
	EXPECT_TRUE(Player::instance().cats.isCatCollected("wolfgang_common"));
	EXPECT_FALSE(play.sees("Banner/Offer"));
	play.press(Key::Escape);
	play.wait(0.5);
	EXPECT_FALSE(play.sees("Season/SeasonPack"));

	// The same day of the next year lies in the next autumn event, so the pack is back. The 2000
	// bats below are the sum of both purchases.
	play.skip(TimeSpan::fromDays(365));
	ScreenStack::instance().closeAll();
	play.wait(0.5);
	play.tap("Season/SeasonPack");
	buyForMoney(play);
	EXPECT_EQ(Player::instance().garrison.amount(RewardEnum::Halloween_Bat), 2000);
}

PLAY(ThePacksOfferEndsWithItsEvent) {
	play.setDate(autumnsLastMinute);
	enterHallAfterLessons(play);
	play.tap("Season/SeasonPack");
	play.wait(1.1);
	EXPECT_TRUE(play.sees("PopupDisplayCase"));
	play.tap("Offer/Buy");
	EXPECT_TRUE(play.sees("StoreSheet"));
	// The event ends while the store is still asking, so the sheet has to go along with the popup
	// beneath it.
	play.skip(TimeSpan::fromDays(1));
	EXPECT_FALSE(play.sees("PopupDisplayCase"));
	EXPECT_FALSE(play.sees("StoreSheet"));
}

PLAY(TheStoreSellsLuckyEnvelopes) {
	GarrsionData& garrison = visitTheFair(play, DateTime(2027, 2, 10, 12), "Tabs/Phase");
	play.picture("fair-envelopes");
	play.tap("BigEventDisplayCase2");
	buyForMoney(play);
	EXPECT_EQ(garrison.amount(RewardEnum::Lunar_Envelope), 1200);
}

PLAY(TheHallOffersAnEventsHeroesAndGoods) {
	play.setDate(DateTime(2027, 2, 10, 12));
	enterHallAfterLessons(play);
	Purchaser::instance();
	play.picture("offers-hall");
	play.tap("Season/Guests");
	play.wait(0.6);
	play.picture("offers-heroes");
	// This button leads straight to the store's sheet, with no Offer/Buy in between.
	play.tap("HeroOfferCard2/Buy");
	sayYesToTheStore(play);
	unpackBox(play);
	EXPECT_TRUE(Player::instance().cats.isCatCollected("eurtdice_common"));
	EXPECT_FALSE(play.sees("EventCatPopup"));
	ScreenStack::instance().closeAll();

	play.tap("Season/LunarGuest");
	play.wait(0.6);
	play.picture("offers-lunar");
	play.tap("Panel/Hatch");
	EXPECT_TRUE(play.sees("AlchemyStation"));
	ScreenStack::instance().closeAll();
	play.wait(0.5);

	play.tap("Season/Supplies");
	play.wait(0.6);
	play.picture("offers-goods");
	// By 25 February the event is over: the open popup must close and the four buttons must leave
	// the hall.
	play.skip(TimeSpan::fromDays(15));
	EXPECT_FALSE(play.sees("EventMaterialPopup"));
	for (const char* button : {"Season/Guests", "Season/Supplies", "Season/LunarGuest", "Season/SeasonPack"})
		EXPECT_FALSE(play.sees(button)) << button;
}
