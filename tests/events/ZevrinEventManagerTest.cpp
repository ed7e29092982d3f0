/*
 * Pins down when events, their phases and their shop bundles are on. The events are built by hand
 * and only the clock is moved, so no game content is involved. Dates are kept as day, month and
 * year, and a year of 0 makes an event recur, which leaves it to the code to find the edition that
 * belongs to the current moment. The cases therefore crowd around first and last days and the turn
 * of the year.
 */
#include "events/ZevrinEventManager.h"
#include "engine/base/Clock.h"
#include "events/EventGoods.h"

#include <gtest/gtest.h>

namespace {
using CurrentEvent = ZevrinEventManager::CurrentEvent;

CurrentEvent event(std::string name, DateTime start, DateTime end, bool everyYear = false) {
	CurrentEvent event;
	event.m_kind = std::move(name);
	event.m_startDay = start.day();
	event.m_startMonth = start.month();
	// Only the year is dropped for recurring events. The caller still passes full dates, and their
	// years then have no effect.
	event.m_startYear = everyYear ? 0 : start.year();
	event.m_endDay = end.day();
	event.m_endMonth = end.month();
	event.m_endYear = everyYear ? 0 : end.year();
	return event;
}

class ZevrinEventManagerTest : public testing::Test {
protected:
	// The clock is shared by the whole program, so a date left set would reach the tests that run
	// after this one.
	void TearDown() override { Clock::release(); }
};
} // namespace

TEST_F(ZevrinEventManagerTest, AnEventLivesFromMidnightToMidnight) {
	// Both ends are excluded: the event is off at midnight of 15 March, on one tick later, and off
	// again at midnight of 28 April. A year later it stays off, because its year is fixed.
	const CurrentEvent spring = event("Easter", DateTime(2026, 3, 15), DateTime(2026, 4, 28));
	for (const auto& [moment, isLive] : {std::pair(DateTime(2026, 3, 15), false),
	                                     {DateTime(DateTime(2026, 3, 15).ticks() + 1), true},
	                                     {DateTime(2026, 4, 27, 23, 59, 59), true},
	                                     {DateTime(2026, 4, 28), false},
	                                     {DateTime(2027, 4, 1), false}}) {
		Clock::set(moment);
		EXPECT_EQ(spring.isLive(), isLive) << moment.text();
	}
}

TEST_F(ZevrinEventManagerTest, SeasonsWithoutAYearComeBack) {
	CurrentEvent winter = event("Winter", DateTime(2026, 11, 25), DateTime(2027, 1, 10), true);
	// The phase begins on 27 December: the day comes before the month.
	winter.m_subEvents = {{"NewYears", 27, 12}};
	const struct {
		DateTime moment;
		bool isLive, isNewYears;
		int startYear, endYear;
	} moments[]{
	    {DateTime(2026, 11, 24), false, true, 2025, 2026}, // a phase has no end of its own
	    {DateTime(2026, 12, 1), true, false, 2026, 2027},  {DateTime(2026, 12, 28), true, true, 2026, 2027},
	    {DateTime(2027, 1, 9), true, true, 2026, 2027},    {DateTime(2027, 1, 10), false, true, 2026, 2027},
	    {DateTime(2030, 12, 1), true, false, 2030, 2031},
	};
	for (const auto& expected : moments) {
		Clock::set(expected.moment);
		EXPECT_EQ(winter.isLive(), expected.isLive) << expected.moment.text();
		EXPECT_EQ(winter.isSubEventLive("NewYears"), expected.isNewYears) << expected.moment.text();
		EXPECT_EQ(winter.name(), joined("Winter_", expected.startYear)) << expected.moment.text();
		EXPECT_EQ(winter.m_endTime().year(), expected.endYear) << expected.moment.text();
	}
}

TEST_F(ZevrinEventManagerTest, OfTwoLiveEventsTheFirstOneCounts) {
	// Later stands before Sooner in the list although it starts after it. On day 12 both are live
	// and the place in the list decides.
	const ZevrinEventManager::ManagerSettings settings{
	    .m_events = {event("Over", DateTime(2026, 1, 1), DateTime(2026, 2, 1)),
	                 event("Later", DateTime(2026, 3, 10), DateTime(2026, 3, 20)),
	                 event("Sooner", DateTime(2026, 3, 1), DateTime(2026, 3, 15))}};
	for (const auto& [day, current, recent] :
	     {std::tuple(5, "Sooner", "Sooner"), {12, "Later", "Later"}, {25, "", "Later"}}) {
		Clock::set(DateTime(2026, 3, day));
		const CurrentEvent* live = settings.GetCurrentEvent();
		EXPECT_EQ(live ? live->kind() : "", current) << day;
		// On day 25 nothing is live, yet there must be a recent event, as the result is used
		// unchecked. It is not simply the first in the list, since Over ended in February.
		EXPECT_EQ(settings.GetMostRecentEvent()->kind(), recent) << day;
	}
}

TEST_F(ZevrinEventManagerTest, BundlesAreOnOfferByPhaseAndDateInEveryYear) {
	using enum CurrentEventBundle::BundleStatus;
	CurrentEvent winter = event("Winter", DateTime(2026, 11, 25), DateTime(2027, 1, 10), true);
	winter.m_subEvents = {{"NewYears", 27, 12}};
	// The numbers are days and months: gated opens on 5 January, brief runs from 30 December to 2
	// January. Both belong to the running season, so on 1 December 2026 gated is still closed,
	// although 5 January 2026 has passed.
	const std::vector<CurrentEventBundle> bundles{{{"always"}, {}, "Winter", Available},
	                                              {{"never"}, {}, "", Unavailable},
	                                              {{"phase"}, {}, "NewYears", Available},
	                                              {{"gated"}, {}, "", TimeGated, 5, 1},
	                                              {{"brief"}, {}, "", TimeRestricted, 30, 12, 2, 1}};
	using Items = std::vector<std::string>;
	for (const auto& [moment, items] : {std::pair(DateTime(2026, 12, 1), Items{"always"}),
	                                    {DateTime(2027, 1, 1), {"always", "phase", "brief"}},
	                                    {DateTime(2031, 1, 6), {"always", "phase", "gated"}}}) {
		Clock::set(moment);
		EXPECT_EQ(winter.MergeCurrentBundles(bundles)->m_shopItems, items) << moment.text();
	}
	// With no bundles at all the result is null, not a bundle without items.
	EXPECT_FALSE(winter.MergeCurrentBundles({}));
}
