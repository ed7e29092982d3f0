/*
 * Checks two calendars of the shop: whose turn it is on a tour of visiting cats, and when closing
 * an event's shop brings an offer.
 */
#include "shop/celebrity/CelebrityVisitorSettings.h"
#include "shop/exclusive/ShopPromotionPopup.h"
#include "tests/GameTest.h"

TEST_F(GameTest, TheStarsVisitInTurn) {
	CelebrityVisitorSettings tour;
	tour.startYear = 2026;
	tour.catIDs = {"first", "second"};
	struct Day {
		double number;
		CelebrityVisitorSettings::Turns turns;
		int nextVisitOfTheFirst;
	};
	// The tour of two repeats after 14 days, the second cat coming on day 7. Days 5 and 12 lie
	// between visits, so the first turn is -1 there.
	for (const Day& day :
	     {Day{-20, {-1, 0, 1}, 0}, Day{0, {0, 1, 0}, 0}, Day{3.9, {0, 1, 0}, 0}, Day{5, {-1, 1, 0}, 14},
	      Day{7, {1, 0, 1}, 14}, Day{12, {-1, 0, 1}, 14}, Day{14, {0, 1, 0}, 14}}) {
		Clock::set(tour.startDate().addDays(day.number));
		EXPECT_EQ(tour.getCurrentCatIndex(), day.turns) << day.number;
		EXPECT_EQ(tour.getStartDate(0), tour.startDate().addDays(day.nextVisitOfTheFirst)) << day.number;
	}
}

TEST_F(GameTest, LeavingAnEventsShopBringsItsOfferTwice) {
	const DateTime lastDays(2026, 3, 10), end(2026, 3, 13);
	DateTime closedTime;
	std::string offers;
	// The two closings on day 4 differ only in what the first left in closedTime.
	for (const int day : {4, 4, 5, 10, 11, 12}) {
		Clock::set(DateTime(2026, 3, day, 12));
		offers += ShopPromotionPopup::recordClosing(closedTime, lastDays, end) ? "y" : "-";
	}
	EXPECT_EQ(offers, "-y--y-");
	Clock::set(DateTime(2026, 5, 1));
	EXPECT_TRUE(ShopPromotionPopup::recordClosing(closedTime, DateTime(2026, 5, 10), DateTime(2026, 5, 13)));
}
