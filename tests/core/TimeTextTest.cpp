#include "core/ZevUtil.h"
#include "core/ZevrinTimeWrapper.h"
#include "tests/ReadTexts.h"

#include <gtest/gtest.h>

TEST(TimeText, SaysWhatIsLeft) {
	readTexts(R"({"Game": {"game_day": "d", "game_hour": "h", "game_minute": "m", "game_second": "s"}})");
	const struct {
		TimeSpan span;
		const char *text, *withSeconds;
	} cases[] = {
	    {TimeSpan(26, 0, 5), "1d 2h ", "1d 2h 5s"}, {TimeSpan(48, 0, 0), "2d 0s", "2d "},
	    {TimeSpan(1, 0, 1), "1h ", "1h 1s"},        {TimeSpan(0, 4, 30), "4m 30s", "4m 30s"},
	    {TimeSpan(0, 5, 0), "5m ", "5m "},          {TimeSpan(0, 0, 0), "0s", ""},
	    {TimeSpan(0, 0, -30), "-30s", ""},
	};
	for (const auto& [span, text, withSeconds] : cases) {
		EXPECT_EQ(ZevUtil::displayTimespan(span, false), text);
		EXPECT_EQ(ZevUtil::displayTimespan(span, true), withSeconds);
	}
}

// A countdown may be on the screen before any text is there, and while the language changes.
TEST(TimeText, FollowsTheLanguage) {
	readTexts(R"({"Game": {}})");
	EXPECT_EQ(ZevUtil::displayTimespan(TimeSpan(0, 0, 7), false), "7 ");
	readTexts(R"({"Game": {"game_second": " sec"}})");
	EXPECT_EQ(ZevUtil::displayTimespan(TimeSpan(0, 0, 7), false), "7 sec");
	readTexts(R"({"Game": {"game_second": " Sek."})");
	EXPECT_EQ(ZevUtil::displayTimespan(TimeSpan(0, 0, 7), false), "7 sec") << "a broken file changes nothing";
	readTexts(R"({"Game": {"game_decimalPoint": ","}})");
	EXPECT_EQ(ZevUtil::withLocalPoint("-4.99"), "-4,99");
}

TEST(TimeText, WaitsCostGems) {
	const std::pair<float, int> cases[] = {{0, 1},   {1.5f, 1}, {2, 2},    {4, 2},    {12, 6},   {24, 11},
	                                       {72, 30}, {96, 40},  {168, 70}, {191, 79}, {192, 80}, {1000, 80}};
	for (const auto& [hours, gems] : cases) EXPECT_EQ(ZevUtil::GetMaxGemCost(hours), gems) << hours << " hours";
}

TEST(TimeText, RomanNumbers) {
	const std::pair<int, const char*> cases[] = {
	    {0, ""}, {4, "IV"}, {20, "XX"}, {1994, "MCMXCIV"}, {3999, "MMMCMXCIX"}, {4000, "NaN"}, {-1, "NaN"}};
	for (const auto& [number, text] : cases) EXPECT_EQ(ZevUtil::ToRoman(number), text);
}

TEST(GameClock, WeeksBeginOnMonday) {
	const DateTime monday(2024, 2, 26);
	for (const DateTime day : {monday, DateTime(2024, 2, 29, 12), DateTime(2024, 3, 3, 23, 59, 59)})
		EXPECT_EQ(ZevrinTimeWrapper::StartOfWeekOnDate(day), monday) << day.text();
	EXPECT_EQ(ZevrinTimeWrapper::StartOfWeekOnDate(DateTime(2024, 3, 4)), DateTime(2024, 3, 4));
}
