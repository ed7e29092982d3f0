#include "engine/base/Clock.h"
#include "goals/challenges/ChallengeSettings.h"

#include <gtest/gtest.h>

TEST(ChallengeSettings, ChallengesTakeTurnsByTheCalendar) {
	ChallengeSettings settings;
	for (const char* id : {"a", "b", "c"}) {
		ChallengeFormula formula;
		formula.m_challengeId = id;
		for (auto* list : {&settings.dailyFormulas, &settings.weeklyFormulas, &settings.monthlyFormulas})
			list->push_back(formula);
	}
	using enum ChallengeSettings::ChallengeType;
	const auto current = [&](int year, int month, int day, int hour = 0, int minute = 0) {
		Clock::set(DateTime(year, month, day, hour, minute));
		std::string ids;
		for (const auto type : {Daily, Weekly, Monthly}) ids += settings.GetCurrentChallenge(type).m_challengeId;
		return ids;
	};
	EXPECT_EQ(current(2019, 4, 1, 23, 59), "aaa") << "a Monday";
	EXPECT_EQ(current(2019, 4, 2), "baa");
	EXPECT_EQ(current(2019, 4, 7, 23, 59), "aaa");
	EXPECT_EQ(current(2019, 4, 8), "bba");
	EXPECT_EQ(current(2019, 5, 1), "abb");
	EXPECT_EQ(current(2019, 3, 31), "ccc") << "a clock that is set wrong finds a challenge too";

	Clock::set(DateTime(2026, 12, 31, 15));
	EXPECT_EQ(ChallengeSettings::NextChallengeTime(Daily), DateTime(2027, 1, 1));
	EXPECT_EQ(ChallengeSettings::NextChallengeTime(Weekly), DateTime(2027, 1, 4));
	EXPECT_EQ(ChallengeSettings::NextChallengeTime(Monthly), DateTime(2027, 1, 1));
	Clock::release();
}
