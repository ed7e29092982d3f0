/*
 * Sets the date to a day on which a certain visitor is due, starts the game again and plays
 * through the visit: the introduction, the purchase and the leaving. Gems are set right before a
 * step to decide whether it can be paid. A purchase takes two taps on the same button, the first
 * for the question and the second for the answer, and many checks turn on what comes between them.
 * The last play does the same with the shop's changing groups of parts.
 */
#include "avatar/PlayerCatPart.h"
#include "engine/interface/Interface.h"
#include "events/butterfly/ButterflyCalendar.h"
#include "events/butterfly/ButterflyPlayerCatSettings.h"
#include "frame/screens/ScreenStack.h"
#include "heroes/IceboxLimit.h"
#include "shop/screen/ShopManager.h"
#include "tests/play/EnterHall.h"
#include "tests/play/PressOn.h"
#include "tests/play/offers/StartOfPlay.h"

#include <gtest/gtest.h>

namespace {
// Starts the game at noon of the first day after this one on which that visitor is due.
void startWhenDue(Play& play, const std::string& visitor, DateTime day = {2027, 3, 1}) {
	// Each arrival found is the start for the next search, so the loop goes from visit to visit.
	// It ends only at the visitor asked for: a name that the calendar never brings would keep it
	// running.
	do day = ButterflyCalendar::instance().nextArrival(day)->day;
	while (ButterflyCalendar::instance().visitorOn(day)->m_catTypeId != visitor);
	play.setDate(day.addHours(12));
	Player& player = Player::instance();
	player.m_currCalDay = 1;
	player.m_calendarStartTime = day;
	startPlayingAgain(play);
}

// Whoever else walks in the hall may stand in the way.
void tapVisitor(Play& play) {
	// Puts the visitor on a free spot, and the short wait lets its touch area follow before the
	// tap.
	play.find("ButterflyGlow")->parent()->setLocalPosition({0, -4.1f});
	play.wait(0.1);
	play.tap("ButterflyGlow/Touch");
	play.wait(0.4);
}

// Gives the text of the first notice about visitors, or an empty one if none is planned, so that a
// search for a name in it then finds nothing.
std::string notice() {
	const auto& notices = Player::instance().notifManager.localNotifications;
	const auto found = std::ranges::find(notices, PushNotifEnum::ButterflyCats, &NotificationWrapper::Id);
	return found == notices.end() ? "" : found->Message;
}
} // namespace

PLAY(AVisitingHeroIsIntroducedOnceAndLeavesWhenBought) {
	enterHallAfterLessons(play);
	Player& player = Player::instance();
	player.garrison.setGems(299);
	startWhenDue(play, "wolfgang");
	EXPECT_FALSE(play.sees("ButterflyCatPopup")) << "nobody is asked for what they don't have";
	player.garrison.setGems(300);
	// The search begins at the same date again and finds the same day. The visitor wasn't
	// introduced at 299 gems, so the introduction is still to come.
	startWhenDue(play, "wolfgang");
	play.picture("butterfly-hero");
	// The notice already speaks of the next visitor, not of the one who is here.
	EXPECT_NE(notice().find("Pearl"), std::string::npos);
	player.garrison.setGems(299);
	play.tap("ButterflyCatPopup/Panel/Buy");
	EXPECT_TRUE(play.sees("Shop")) << "there are too few gems";
	play.press(Key::Escape);
	play.wait(0.5);
	EXPECT_FALSE(play.sees("FirstPurchaseAd")) << "one offer is enough";

	player.hasClaimedAdBox = true;
	player.m_lastPurchaseAdShown = ZevrinTimeWrapper::Now();
	player.garrison.setGems(310);
	startPlayingAgain(play);
	EXPECT_FALSE(play.sees("ButterflyCatPopup"));
	play.wait(2);
	play.picture("butterfly-hall");
	tapVisitor(play);
	play.tap("ButterflyCatPopup/Panel/Buy");
	// Closes the popup between the first tap and the second. The next tap on Buy therefore only
	// asks again, and the 310 gems stay; two taps in a row then take 300 and leave 10.
	play.press(Key::Escape);
	tapVisitor(play);
	play.tap("ButterflyCatPopup/Panel/Buy");
	EXPECT_EQ(player.garrison.Gems(), 310) << "closing has withdrawn the question";
	// Held from before the purchase, because the glow is gone right after it while the figure
	// still walks off. The reference turns empty once the figure is removed.
	const Ref<Object> visitor = play.find("ButterflyGlow")->parent();
	play.tap("ButterflyCatPopup/Panel/Buy");
	EXPECT_EQ(player.garrison.Gems(), 10);
	EXPECT_TRUE(player.cats.isCatCollected("wolfgang_common"));
	EXPECT_FALSE(play.sees("ButterflyGlow"));
	play.wait(0.4);
	play.picture("butterfly-leaving");
	EXPECT_TRUE(visitor);
	play.waitUntil("the visitor to leave", [&] { return !visitor; });
	startPlayingAgain(play);
	EXPECT_FALSE(play.sees("ButterflyGlow"));
}

PLAY(WhoeverGoesOnPokingAVisitorBuysNothing) {
	enterHallAfterLessons(play);
	const GarrsionData& garrison = Player::instance().garrison;
	Player::instance().garrison.setGems(1000);
	startWhenDue(play, "wolfgang");
	// The hand rests where the button will be, so a popup that opens under it gets the presses
	// meant for the visitor. At each of the paces none of them may buy, though 1,000 gems would be
	// enough.
	play.pointAt("ButterflyCatPopup/Panel/Buy");
	for (const double pause : {0.3, 0.7, 1.1, 1.5, 1.9}) {
		SCOPED_TRACE(joined("each ", pause, " s"));
		ScreenStack::instance().closeAll();
		pressOn(play, pause, 2);
		Interface::tap(play.find("ButterflyGlow/Touch"), Input::pointer()); // who has walked under the hand
		pressOn(play, pause, 12);
		EXPECT_TRUE(play.sees("ButterflyCatPopup"));
		EXPECT_EQ(garrison.Gems(), 1000);
	}
	// A rest longer than the slowest pace of 1.9 seconds. After it the two taps count as meant,
	// and 1,000 - 300 = 700 gems are left.
	play.wait(2);
	for (int taps = 0; taps < 2; ++taps) play.tap("ButterflyCatPopup/Panel/Buy");
	EXPECT_EQ(garrison.Gems(), 700) << "who has looked is answered";
}

PLAY(AVisitorKeepsAwayInItsSeasonAndLeavesAtMidnight) {
	enterHallAfterLessons(play);
	Player::instance().garrison.setGems(300);
	startWhenDue(play, "tinger");
	EXPECT_FALSE(play.sees("ButterflyGlow")) << "it is Easter";
	startWhenDue(play, "pearl");
	EXPECT_NE(notice().find("A pedlar"), std::string::npos);
	ASSERT_TRUE(play.sees("ButterflyCatPopup"));
	// From noon to midnight: the day of the visit is over, and the popup that is still open has to
	// go with the visitor.
	play.skip(TimeSpan::fromHours(12));
	EXPECT_FALSE(play.sees("ButterflyCatPopup"));
	EXPECT_FALSE(play.sees("ButterflyGlow"));
}

PLAY(AVisitorAlsoComesToAYardThatStaysOpenOvernight) {
	enterHallAfterLessons(play);
	startWhenDue(play, "wolfgang");
	play.press(Key::Escape);
	const DateTime next = ButterflyCalendar::instance().nextArrival(ZevrinTimeWrapper::Now())->day;
	// Goes to 13:00 on the day before the next arrival, when the yard is empty and the notice is
	// already planned. Twelve hours later it is 1:00 on the day itself, and the visitor must have
	// come without a new start of the game.
	play.skip(next.addDays(-1).addHours(13) - ZevrinTimeWrapper::Now());
	EXPECT_FALSE(play.sees("ButterflyGlow"));
	EXPECT_NE(notice().find("Pearl"), std::string::npos);
	play.skip(TimeSpan::fromHours(12));
	play.wait(1.1);
	play.picture("butterfly-overnight");
	EXPECT_TRUE(play.sees("ButterflyGlow"));
	EXPECT_NE(notice().find("Pearl"), std::string::npos);

	Player::instance().garrison.setGems(1000);
	tapVisitor(play);
	for (int taps = 0; taps < 2; ++taps) play.tap("ButterflyCatPopup/Panel/Buy");
	EXPECT_TRUE(Player::instance().cats.isCatCollected("pearl_common"));
	// The notice was for noon of this day. The visitor has been bought in the night, so it has to
	// be withdrawn.
	EXPECT_EQ(notice().find("Pearl"), std::string::npos) << "nobody is there at noon";
}

PLAY(ThePedlarSellsAPartOnce) {
	enterHallAfterLessons(play);
	Player& player = Player::instance();
	player.garrison.setGems(60);
	startWhenDue(play, "playercat_outfit_Pharaoh_White");
	play.press(Key::Escape);
	play.wait(2);
	play.picture("butterfly-pedlar");
	tapVisitor(play);
	play.tap("ButterflyPlayerItemPopup/Panel/Buy");
	play.wait(0.3);
	play.picture("butterfly-part");
	play.tap("ButterflyPlayerItemPopup/Panel/Buy");
	EXPECT_EQ(player.garrison.Gems(), 0);
	EXPECT_TRUE(player.notifManager.getUnlockedParts().contains("Pharaoh_White"));
	play.wait(2);
	play.press(Key::Escape); // from the part that is shown
	play.waitUntil("the avatar's mark", [&] { return play.find("Main")->find("Top/Player/Profile/New")->active(); });
	// Looks for a later visit with the same part. The player owns it by now, so the pedlar has
	// nothing to sell and stays away.
	startWhenDue(play, "playercat_outfit_Pharaoh_White", {2027, 4, 1});
	EXPECT_FALSE(play.sees("ButterflyGlow"));
}

PLAY(ThePedlarPacksUpOnceTheShopHasSoldItsPart) {
	enterHallAfterLessons(play);
	startWhenDue(play, "playercat_outfit_Pharaoh_White");
	play.press(Key::Escape);
	play.wait(1.4);
	ASSERT_TRUE(play.sees("ButterflyGlow"));
	// The part becomes the player's while the pedlar is already standing there. The tap has to
	// notice this and send him off instead of offering the part again.
	Player::instance().garrison.addBoughtItem("playercat_outfit_Pharaoh_White");
	tapVisitor(play);
	EXPECT_FALSE(play.sees("ButterflyPlayerItemPopup"));
	EXPECT_FALSE(play.sees("ButterflyGlow"));
}

PLAY(TheButterflysShopSellsEveryPartAndChangesItsWares) {
	enterHallAfterLessons(play);
	GarrsionData& garrison = Player::instance().garrison;
	ShopManager::instance->ShowShopWithStringTab(ShopManager::ShopType::ExclusiveShop, "ArtifactTab");
	const ButterflyPlayerCatSettings& shop = ButterflyPlayerCatSettings::instance();
	for (std::size_t group = 0; group < shop.m_itemGroups.size(); ++group) {
		const auto [items, end] = shop.GetCurrentItemGroup();
		play.wait(0.4);
		play.picture(joined("butterfly-shop-", group));
		for (std::size_t i = 0; i < items.size(); ++i) {
			const std::string tile = joined("ButterflyCase", i + 1);
			EXPECT_FALSE(play.find(tile)->find<Button>()->isWithinReach()) << "there are no gems";
			// Exactly the price on the tile, so that a finished purchase leaves 0. That also
			// prepares the next tile, which must be out of reach until its own price is set.
			garrison.setGems(std::stoi(play.label(tile + "/Buy")));
			play.tap(tile);
			play.wait(0.3);
			if (group + i == 0) play.picture("butterfly-purchase");
			play.tap("Offer/Buy");
			play.tap("Offer/Buy");
			EXPECT_EQ(garrison.Gems(), 0);
			EXPECT_TRUE(items[i].part()->isOwned()) << items[i].m_catTypeId;
			EXPECT_TRUE(play.sees(tile + "/Owned"));
			play.press(Key::Escape);
		}
		// Goes to the moment at which this group ends, so the next round finds the following one.
		// Each group is thus seen once.
		play.skip(end - ZevrinTimeWrapper::Now());
	}
}
