/*
 * Checks the event roulette from the wheel's contents to the prize in the garrison. The pool
 * follows from the date and the reroll count, the reroll price from two counters on the player,
 * and a won prize waits on the player until it is claimed. The tests write these counters and the
 * waiting prize directly, so they depend on how the player stores them.
 */
#include "events/roulette/RoulettePrize.h"
#include "tests/GameTest.h"

#include <set>

namespace {
const EventRouletteSettings::BundleList& autumnWheel() {
	return *EventRouletteSettings::instance().getBundle("Halloween");
}
} // namespace

TEST_F(GameTest, TheRoulettesPoolChangesOnlyWithTheDayOrAReroll) {
	const auto pool = autumnWheel().pool();
	std::set<int> bundles;
	// The set drops repeats, so ten entries mean at least ten different bundles in the pool.
	for (const auto& place : pool) bundles.insert(place.bundle);
	EXPECT_EQ(bundles.size(), 10u);

	// Eleven hours must stay within the day and thirteen must leave it. With a day that turns at
	// midnight, the fixture's clock has to start between 11:00 and 13:00.
	Clock::advance(TimeSpan::fromHours(11));
	Player::Load(Player::instance().getSave());
	EXPECT_EQ(autumnWheel().pool(), pool);
	++Player::instance().eventRouletteTimesRerolled;
	EXPECT_NE(autumnWheel().pool(), pool);
	// The reroll is taken back so that the next difference can come from the date alone.
	--Player::instance().eventRouletteTimesRerolled;
	Clock::advance(TimeSpan::fromHours(2));
	EXPECT_NE(autumnWheel().pool(), pool);
}

TEST_F(GameTest, APoolIsDrawnEvenFromBundlesWithoutTickets) {
	EventRouletteSettings::BundleList list;
	// Three bundles are asked for, but the one with no tickets can't be drawn, so the draw has to
	// end with two.
	list.bundles = {{.tickets = 5}, {.tickets = 0}, {.tickets = 5}};
	list.rewardsPerDay = 3;
	EXPECT_EQ(list.GetCurrentRewardBundles().size(), 2u);
}

TEST_F(GameTest, RerollsGrowDearerUnlessTicketsPay) {
	// The cases fit 5 gems for each reroll not paid by ticket, with at least 5 and at most 25: 4
	// rerolls less 2 by ticket cost 10, and 9 cost 25 instead of 45.
	for (const auto [rerolls, byTicket, gems] : {std::array{0, 0, 5}, {1, 0, 5}, {4, 0, 20}, {4, 2, 10}, {9, 0, 25}}) {
		Player::instance().eventRouletteTimesRerolled = rerolls;
		Player::instance().eventRouletteFreeRerolled = byTicket;
		EXPECT_EQ(EventRouletteSettings::instance().rerollPrice(), gems) << rerolls << " " << byTicket;
	}
}

// Also after a clock that was years ahead is put right.
TEST_F(GameTest, NewPrizesAndAGoldTurnComeWithinDays) {
	Player& player = Player::instance();
	const auto lookAgainOn = [&](DateTime moment) {
		Clock::set(moment);
		player.EventRouletteRerollReset();
		player.EventRouletteGoldReset();
	};
	// The state is left behind in 2040, so the first look in 2026 finds a clock set back. From
	// then on the rerolls last until the second midnight, and the gold turn is back by a second
	// past four days.
	lookAgainOn(DateTime(2040, 1, 1));
	player.eventRouletteTimesRerolled = 3;
	player.eventRouletteHasBoughtGold = true;
	const struct {
		DateTime moment;
		int rerolls;
		bool hasBoughtGold;
	} looks[] = {{DateTime(2026, 3, 4, 12), 3, true},
	             {DateTime(2026, 3, 5, 23, 59, 59), 3, true},
	             {DateTime(2026, 3, 6, 0, 0, 1), 0, true},
	             {DateTime(2026, 3, 8, 12, 0, 1), 0, false}};
	for (const auto& [moment, rerolls, hasBoughtGold] : looks) {
		lookAgainOn(moment);
		EXPECT_EQ(player.eventRouletteTimesRerolled, rerolls) << moment.text();
		EXPECT_EQ(player.eventRouletteHasBoughtGold, hasBoughtGold) << moment.text();
	}
}

TEST_F(GameTest, APrizeIsClaimedOnceFromTheListOfItsOwnEvent) {
	constexpr EventRouletteSettings::Place costume{14, 0};
	Clock::set(DateTime(2026, 12, 1)); // another event is live
	RoulettePrize::SaveRewardForClaim("Halloween_2026", costume);
	EXPECT_TRUE(RoulettePrize::isLeftOver());
	EXPECT_FALSE(RoulettePrize::claim()->duplicateReward);
	EXPECT_TRUE(garrison().hasBought(autumnWheel().at(costume)->partUnlockId));
	// The first claim used up the waiting prize, so this one returns nothing and isn't counted
	// among the box opens below.
	EXPECT_FALSE(RoulettePrize::claim());

	const int gems = garrison().amount(RewardEnum::Gem);
	// The costume is already owned, so the second win turns into 15 gems.
	RoulettePrize::SaveRewardForClaim("Halloween_2026", costume);
	EXPECT_TRUE(RoulettePrize::claim()->duplicateReward);
	EXPECT_EQ(garrison().amount(RewardEnum::Gem), gems + 15);
	EXPECT_EQ(Player::instance().stats().boxOpens.eventRoulette, 2);

	const int full = garrison().capacity(RewardEnum::SoulRed);
	// With the store filled to its capacity, the 4 souls must still be added on top.
	garrison().setAmount(RewardEnum::SoulRed, full);
	RoulettePrize::SaveRewardForClaim("Halloween_2026", {3, 0});
	RoulettePrize::claim();
	EXPECT_EQ(garrison().amount(RewardEnum::SoulRed), full + 4) << "a turn is paid for";

	// In turn: a first number too high, a second too high, a negative one, and a list that is too
	// short. A claim gives nothing for them but also clears them, or the player would be stuck
	// with a waiting prize.
	for (const std::vector<int>& damaged : {std::vector{99, 0}, {0, 7}, {-1, 0}, {3}}) {
		Player::instance().m_currentRouletteReward = damaged;
		EXPECT_FALSE(RoulettePrize::claim());
		EXPECT_FALSE(RoulettePrize::isWaiting());
	}
}
