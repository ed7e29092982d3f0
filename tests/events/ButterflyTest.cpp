/*
 * Checks a calendar of visitors and a shop whose groups of wares follow each other, both of which
 * go through their lists in rounds from a fixed start. Other tests make sure that what the game's
 * own lists offer exists, and that events ahead are known by their dates.
 */
#include "events/butterfly/ButterflyCalendar.h"
#include "events/butterfly/ButterflyPlayerCatSettings.h"
#include "shop/ShopItem.h"
#include "tests/GameTest.h"

TEST(ButterflyCalendar, ComesRoundForEver) {
	ButterflyCalendar calendar;
	EXPECT_FALSE(calendar.nextArrival(ButterflyCalendar::m_startTime));
	calendar.read(R"({"m_butterflyCatList": [{"m_catTypeId": "a"}, {"m_catTypeId": "b", "m_daysBefore": 2},
		{"m_catTypeId": "c", "m_daysBefore": 1}]})");
	// A visitor stays one day after its m_daysBefore, so a round has 1 + 3 + 2 = 6 days and day
	// 3000 begins a new one. The late hour must not shift the visit to another day.
	const DateTime muchLater = ButterflyCalendar::m_startTime.addDays(6 * 500).addHours(23);
	std::string week;
	for (int day = 0; day < 7; ++day) {
		const auto visitor = calendar.visitorOn(muchLater.addDays(day));
		week += visitor ? visitor->m_catTypeId : "-";
	}
	EXPECT_EQ(week, "a--b-ca");
	// "a" is already here, so the next to come is "b", three days on.
	EXPECT_EQ(calendar.nextArrival(muchLater)->day, muchLater.date().addDays(3));
}

TEST_F(GameTest, TheButterflysWaresFollowEachOther) {
	ButterflyPlayerCatSettings shop;
	EXPECT_TRUE(shop.GetCurrentItemGroup().items.empty());
	// The group of 0 days is passed over, which leaves rounds of 3 + 4 = 7 days: day 9 is 2 days
	// into the second round, so "a" stays until day 10. Before the start, the first group shows
	// until its first end, day 3.
	shop.m_itemGroups = {{3, {{.m_catTypeId = "a"}}}, {0, {{.m_catTypeId = "never"}}}, {4, {{.m_catTypeId = "b"}}}};
	const DateTime start(2018, 12, 12);
	for (const auto& [day, item, endDay] : {std::tuple{-5, "a", 3}, {9, "a", 10}, {10, "b", 14}, {14, "a", 17}}) {
		Clock::set(start.addDays(day).addHours(9));
		EXPECT_EQ(shop.GetCurrentItemGroup().items.at(0).m_catTypeId, item);
		EXPECT_EQ(shop.GetCurrentItemGroup().end, start.addDays(endDay));
	}
}

TEST_F(GameTest, AllThatTheButterflySellsExists) {
	const auto isPart = [](const ButterflyListCat& offer) {
		return offer.part() && Assets::has<ShopItem>(offer.m_catTypeId);
	};
	for (const ButterflyListCat& offer : ButterflyCalendar::instance().m_butterflyCatList)
		EXPECT_TRUE(offer.isHero() ? bool(offer.hero()) : isPart(offer)) << offer.m_catTypeId;
	for (const ButterflyPlayerCatItemGroup& group : ButterflyPlayerCatSettings::instance().m_itemGroups) {
		for (const ButterflyListCat& offer : group.items) EXPECT_TRUE(isPart(offer)) << offer.m_catTypeId;
	}
}

TEST_F(GameTest, AVisitorIsKnownToStayAwayForAnEventThatHasNotBegun) {
	Clock::set(DateTime(2027, 10, 3, 12));
	ButterflyListCat visitor;
	visitor.m_eventName = "Halloween";
	// The answer goes by the day that is asked about, not by the clock, which stands before both.
	EXPECT_FALSE(visitor.isCatEventLiveAtDate(DateTime(2027, 10, 4, 12)));
	EXPECT_TRUE(visitor.isCatEventLiveAtDate(DateTime(2027, 10, 6, 12)));
}
