/*
 * Turns the fair's roulette and checks its price, the prize it stops at and the claim. A turn
 * stores its prize in m_currentRouletteReward before it is claimed, so the prize can outlast a
 * skipped turn, the end of the event or a restart. Several plays compare that stored place with
 * the pool read beforehand, and count claims to see that a prize is paid once.
 * AnUnclaimedPrizeWaitsAtTheRoulette needs the prize that the play before it leaves behind.
 */
#include "core/ZevUtil.h"
#include "events/roulette/RoulettePrize.h"
#include "frame/screens/ScreenStack.h"
#include "shop/ads/AdsController.h"
#include "tests/play/WatchAd.h"
#include "tests/play/fair/AtTheFair.h"

#include <gtest/gtest.h>

namespace {
int prizesClaimed() { return Player::instance().stats().boxOpens.eventRoulette; }

// Joins the texts of the ten cards into one string that stands for the pool. Two pools with the
// same texts in the same order would look alike.
std::string prizesOnShow(Play& play) {
	std::string amounts;
	for (int card = 1; card <= 10; ++card) amounts += play.label(joined("RouletteCard", card, "/Text")) + " ";
	return amounts;
}

// A tap on the table cuts the running turn short, so the box comes without waiting for Side/Claim.
void claimAtOnce(Play& play) {
	play.tap("Table/Anywhere");
	unpackBox(play);
}
} // namespace

PLAY(TheRouletteIsFreeOnceThenCostsATicketGoldOrGems) {
	GarrsionData& garrison = visitTheFair(play, autumnDay, "Tabs/Wheel");
	EXPECT_EQ(play.label("Turn/Price/Amount"), "Free");
	const auto pool = EventRouletteSettings::instance().getCurrentEventBundle()->pool();
	play.tap("Side/Turn");
	play.waitFor("Side/Claim");
	play.picture("roulette-won");
	const std::vector<int> won = *Player::instance().m_currentRouletteReward;
	// Cards are numbered from 1 and the pool from 0, so a prize at index 3 is RouletteCard4. A
	// prize that isn't in the pool would give a number one past its size.
	const auto card = std::ranges::find(pool, EventRouletteSettings::Place{won[0], won[1]}) - pool.begin() + 1;
	EXPECT_NEAR(play.find("Table/Marker")->position().x, play.find(joined("RouletteCard", card))->position().x, 0.01);
	EXPECT_NEAR(play.find("Table/Marker")->position().y, play.find(joined("RouletteCard", card))->position().y, 0.01);
	play.tap("Side/Claim");
	unpackBox(play, "roulette-prize");

	using enum RewardEnum;
	for (const auto& [currency, price] : {std::pair(EventTicketBox, 1), {Gold, 10000}, {Gem, 15}}) {
		// Tickets are cleared first, since one left over or won would be taken before gold or
		// gems. The currency then gets exactly the price, so paying must leave 0.
		garrison.setAmount(EventTicketBox, 0);
		garrison.setAmount(currency, price);
		play.wait(1);
		if (currency == EventTicketBox) play.picture("roulette-ticket");
		play.tap("Side/Turn");
		play.wait(0.4);
		if (currency == EventTicketBox) play.picture("roulette-turn");
		payInPopup(play);
		// Checked before the claim, as the prize may bring the same currency.
		EXPECT_EQ(garrison.amount(currency), 0) << enumText(currency);
		claimAtOnce(play);
	}
	play.wait(6);
	EXPECT_FALSE(play.sees("Side/Claim")) << "a turn that was cut short doesn't end a second time";
	// One free turn and three paid ones.
	EXPECT_EQ(prizesClaimed(), 4);
	play.picture("roulette-gems");
	// A ticket among the prizes would hide the gold price, which is due again after four days.
	garrison.setAmount(EventTicketBox, 0);
	play.skip(TimeSpan::fromDays(4));
	EXPECT_EQ(play.label("Turn/Price/Amount"), ZevUtil::displayNumber(10000));

	play.tap("Side/All");
	play.wait(0.5);
	play.drag("Bundles/View", {0, 1400});
	play.wait(1);
	play.picture("roulette-all");
}

PLAY(ATurnForGoldIsMarkedForWhoHasPlenty) {
	GarrsionData& garrison = visitTheFair(play, autumnDay, "Tabs/Goods");
	const auto isMarked = [&] {
		play.wait(1.1);
		return play.sees("Tabs/Wheel/New");
	};
	garrison.setGold(50'000);
	EXPECT_FALSE(isMarked());
	// The mark needs more than 50 000, so one gold piece makes the difference.
	garrison.setGold(50'001);
	EXPECT_TRUE(isMarked());
	Player::instance().eventRouletteGoldReset = ZevrinTimeWrapper::Now().addDays(3);
	// With the gold turn used and its reset still three days ahead, the same wealth no longer
	// earns the mark.
	Player::instance().eventRouletteHasBoughtGold = true;
	EXPECT_FALSE(isMarked());
}

PLAY(NewPrizesCostAnAdThenATicketOrGems) {
	GarrsionData& garrison = visitTheFair(play, autumnDay, "Tabs/Wheel");
	AdsController::Init();
	garrison.setAmount(RewardEnum::EventTicketRefresh, 1);
	garrison.setGems(5);
	// A set drops repeats, so a size of 4 at the end proves that the first pool and the three new
	// ones differ.
	std::set<std::string> pools{prizesOnShow(play)};
	play.waitFor("Side/Watch");
	play.picture("roulette-free-prizes");
	EXPECT_EQ(play.label("Side/PoolTime"), "") << "they are free";
	play.tap("Side/Watch");
	watchAd(play);
	pools.insert(prizesOnShow(play));
	// The ticket is asked for first, then 5 gems; the next price is 10.
	for (const char* price : {"1", "5"}) {
		EXPECT_EQ(play.label("Reroll/Price/Amount"), price);
		play.tap("Side/Reroll");
		payInPopup(play);
		pools.insert(prizesOnShow(play));
	}
	EXPECT_EQ(pools.size(), 4u);
	EXPECT_EQ(garrison.amount(RewardEnum::Gem), 0);
	EXPECT_EQ(play.label("Reroll/Price/Amount"), "10");
	EXPECT_TRUE(play.label("Side/PoolTime").starts_with("Free again in "));
}

PLAY(AfterMidnightTheRouletteGivesWhatItShows) {
	visitTheFair(play, DateTime(2026, 10, 12, 23, 59), "Tabs/Wheel");
	// Read before midnight, because the turn has to pay from the prizes on the table even though
	// the day has changed since.
	const auto shown = EventRouletteSettings::instance().getCurrentEventBundle()->pool();
	play.skip(TimeSpan::fromMinutes(2));
	play.doubleClick("Side/Turn");
	EXPECT_TRUE(play.sees("Side/Skip")) << "the second click must not skip the turn";
	play.tap("Side/Skip");
	const std::vector<int> won = *Player::instance().m_currentRouletteReward;
	const auto card = std::ranges::find(shown, EventRouletteSettings::Place{won[0], won[1]}) - shown.begin() + 1;
	EXPECT_NEAR(play.find("Table/Marker")->position().x, play.find(joined("RouletteCard", card))->position().x, 0.01);
	play.wait(0.3); // and the game is killed
}

PLAY_AFTER(AfterMidnightTheRouletteGivesWhatItShows, AnUnclaimedPrizeWaitsAtTheRoulette) {
	play.open("Game");
	play.wait(1.2);
	ASSERT_TRUE(RoulettePrize::isWaiting());
	ScreenStack::instance().closeAll();
	play.tap("Season/Fair");
	play.tap("Tabs/Wheel");
	// Opening the tab already claims the prize that waited; the box that follows just shows it.
	EXPECT_EQ(prizesClaimed(), 1);
	unpackBox(play);
	EXPECT_NE(play.label("Turn/Price/Amount"), "Free");
}

PLAY(AnEventEndsInTheMiddleOfATurn) {
	visitTheFair(play, autumnsLastMinute, "Tabs/Wheel");
	play.tap("Side/Turn");
	// Midnight closes the shop during the turn, yet the box must still appear by itself. The wait
	// of 3 further down lets the turn's own end pass, to see that it doesn't claim again.
	play.skip(TimeSpan::fromMinutes(1));
	EXPECT_FALSE(play.sees("EventShopPanel"));
	play.waitFor("Around");
	unpackBox(play);
	play.wait(3);
	EXPECT_EQ(prizesClaimed(), 1);
	EXPECT_FALSE(play.sees("Season/Fair"));
}

PLAY(PartsLooksAndHeroesComeOutOfTheRoulettesBox) {
	GarrsionData& garrison = visitTheFair(play, autumnDay, "Tabs/Goods");
	const std::pair<const char*, EventRouletteSettings::Place> prizes[]{
	    {"part", {14, 1}}, {"look", {15, 1}}, {"look-again", {15, 1}}, {"hero", {16, 0}}, {"goods", {1, 0}}};
	for (const auto& [name, place] : prizes) {
		// Stores a prize as if it had been won, so that tapping the tab opens its box without a
		// turn. The look comes twice to show the box for one that the player has already.
		RoulettePrize::SaveRewardForClaim("Halloween_2026", place);
		play.tap("Tabs/Wheel");
		unpackBox(play, joined("roulette-box-", name));
	}
	EXPECT_TRUE(garrison.hasBought("playercat_weapon_Scythe_Black"));
	EXPECT_TRUE(garrison.hasBought("outfit_knight_count"));
	EXPECT_EQ(garrison.amount(RewardEnum::Gem), 15);
	EXPECT_TRUE(Player::instance().cats.isCatCollected("charlie_common"));
}
