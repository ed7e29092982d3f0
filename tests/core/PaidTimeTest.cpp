#include "core/PaidTime.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"

#include <gtest/gtest.h>

#include <algorithm>

// Three months of a player who is never away for longer than a night, and whose clock is wrong for a while, by days or
// by years, ahead or behind. Days are bought before, meanwhile and after.
TEST(PaidTime, IsServedToADayHoweverWrongTheClockWas) {
	constexpr double night = 0.5, hour = 1 / 24.0;
	const DateTime start(2026, 3, 1, 12);
	Random random(1);
	for (int history = 0; history < 1000; ++history) {
		const double wrongFrom = random.range(2.0f, 20.0f), wrongTo = wrongFrom + random.range(0.1f, 15.0f);
		const double error = random.range(2.0f, history % 2 ? 20.0f : 6000.0f) * (history % 4 < 2 ? 1 : -1);
		PaidTime days;
		int paid = 0;
		double served = 0, passing = 0;
		for (double day = 0; day < 90; day += passing) {
			passing = random.range(0, 8) == 0 ? night : hour;
			const bool isWrong = wrongFrom <= day && day < wrongTo;
			Clock::set(start.addDays(day + (isWrong ? error : 0)));
			days.noteTime(Clock::now());
			if (day < 35 && random.range(0, 150) == 0) {
				const int bought = random.range(1, 8);
				days.add(bought);
				paid += bought;
			}
			served += std::clamp((days.end() - Clock::now()).totalDays(), 0.0, passing);
		}
		EXPECT_NEAR(served, paid, 1.01) << "history " << history << ": " << error << " days from " << wrongFrom
		                                << " to " << wrongTo;
	}
	Clock::release();
}

TEST(PaidTime, OutlastsAClockThatWasAheadAndRanFast) {
	const DateTime start(2026, 3, 1, 12);
	Clock::set(start);
	PaidTime days;
	days.add(7);
	for (const DateTime moment : {start.addDays(30), start.addDays(31).addMinutes(5), start.addDays(1)}) {
		Clock::set(moment);
		days.noteTime(moment);
	}
	EXPECT_EQ(days.daysLeft(), 7);
	Clock::release();
}
