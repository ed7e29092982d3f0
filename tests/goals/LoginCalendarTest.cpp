#include "goals/calendar/LoginCalendar.h"

#include "tests/GameTest.h"

TEST_F(GameTest, TheCalendarGivesOneDayForEachDate) {
	const struct {
		DateTime now;
		bool isNewDay;
	} cases[]{{{2026, 3, 4, 23, 59, 30}, false},
	          {{2026, 3, 5, 0, 0, 0}, true},
	          {{2026, 3, 11, 8}, true}, // the same day of the week
	          {{2026, 2, 25, 8}, false}};
	Player::instance().m_currCalDay = 1;
	Player::instance().m_calendarStartTime = DateTime(2026, 3, 4, 23, 59);
	for (const auto& [now, isNewDay] : cases) {
		Clock::set(now);
		EXPECT_EQ(LoginCalendar::isNewDay(), isNewDay) << now.text();
	}
	EXPECT_EQ(LoginCalendar::nextCollection(), DateTime(2026, 2, 26)) << "the clock was set back";
}

TEST_F(GameTest, TheCalendarLooksAheadToWhatIsWorthWaitingFor) {
	const std::pair<int, std::vector<int>> cases[]{
	    {0, {1, 2, 3, 7}}, {6, {7, 8, 10, 14}}, {29, {30, 31, 32, 35}}, {400, {401, 402, 403, 406}}};
	for (const auto& [collected, outlook] : cases) {
		Player::instance().m_currCalDay = collected;
		EXPECT_EQ(LoginCalendar::outlook(), outlook);
	}
	EXPECT_TRUE(LoginCalendar::nextHeroDays(3).empty());
	EXPECT_EQ(LoginCalendar::dayOf(31)->day, 3) << "the loop turns from the first day on";
}

TEST_F(GameTest, ALoopOfSmallDaysEndsTheSearch) {
	const auto loop = Assets::all<CalendarDayResource>("Calendar/LoopingDays");
	std::vector<CalendarRank> ranks;
	for (const Ref<CalendarDayResource>& day : loop) ranks.push_back(std::exchange(day->rank, CalendarRank::Small));
	Player::instance().m_currCalDay = 400;
	EXPECT_EQ(LoginCalendar::outlook(), (std::vector{401, 402, 403, 404}));
	for (std::size_t i = 0; i < loop.size(); ++i) loop[i]->rank = ranks[i];
}
