/*
 * Checks dates, time spans and the clock: how dates are written, read, moved between time zones
 * and stopped at their bounds, and how the clock is turned by hand or held. The fixture changes
 * the zone as often as a test asks, and releases the clock at the end so that no later test finds
 * it turned.
 */
#include "engine/base/Clock.h"
#include "engine/base/HeldClock.h"
#include "tests/InTimeZone.h"

#include <gtest/gtest.h>

#include <chrono>
#include <ctime>
#include <thread>

namespace {
// Runs a test in a time zone of its own choice.
class DateTimeTest : public testing::Test {
protected:
	~DateTimeTest() override { Clock::release(); }
	// emplace destroys the former zone object before it makes the new one, so two never overlap.
	void moveTo(const char* zone) { m_zone.emplace(zone); }

	static constexpr const char* berlin = InTimeZone::berlin;
	// In the POSIX form: five hours behind UTC, with summer time from the second Sunday in March
	// to the first in November.
	static constexpr const char* newYork = "EST5EDT,M3.2.0,M11.1.0";

private:
	std::optional<InTimeZone> m_zone;
};
} // namespace

TEST_F(DateTimeTest, ReadsBackWhatItWrote) {
	moveTo(berlin);
	// A tick is a tenth of a microsecond, so 2'500'000 make a quarter of a second and a single one
	// needs all seven decimals. The kind shows at the end as Z, as the distance from UTC (one hour
	// in winter, two in summer) or not at all.
	const struct {
		DateTime date;
		const char* text;
	} rows[] = {
	    {DateTime::min(), "0001-01-01T00:00:00"},
	    {DateTime::max(), "9999-12-31T23:59:59.9999999"},
	    {DateTime(2024, 2, 29, 17, 5, 9) + TimeSpan(2'500'000), "2024-02-29T17:05:09.25"},
	    {DateTime(2024, 2, 29, 0, 0, 0, DateTime::Kind::Utc) + TimeSpan(1), "2024-02-29T00:00:00.0000001Z"},
	    {DateTime(2024, 1, 1, 0, 0, 0, DateTime::Kind::Local), "2024-01-01T00:00:00+01:00"},
	    {DateTime(2024, 7, 1, 12, 0, 0, DateTime::Kind::Local), "2024-07-01T12:00:00+02:00"},
	};
	for (const auto& [date, text] : rows) {
		EXPECT_EQ(date.text(), text);
		const auto read = DateTime::parse(text);
		ASSERT_TRUE(read) << text;
		EXPECT_EQ(read->ticks(), date.ticks()) << text;
		EXPECT_EQ(read->kind(), date.kind()) << text;
	}
	// A good beginning isn't enough: the whole text has to be used up, and the day and hour have
	// to exist.
	for (const char* wrong : {"", "2024", "2023-02-29", "2024-13-01T00:00:00", "2024-01-01T24:00:00",
	                          "2024-01-01T00:00:00.", "2024-01-01T00:00:00+1", "2024-01-01T00:00:00Zulu"})
		EXPECT_FALSE(DateTime::parse(wrong)) << wrong;
}

TEST_F(DateTimeTest, TravelsBetweenZones) {
	moveTo(berlin);
	const DateTime saved(2024, 7, 1, 3, 30, 0, DateTime::Kind::Local);
	const std::string text = saved.text();
	moveTo(newYork);
	// 3:30 in Berlin's summer is 1:30 UTC, which is 21:30 of the day before in New York.
	EXPECT_EQ(DateTime::parse(text), DateTime(2024, 6, 30, 21, 30));
	// A local date keeps its kind but not its zone. Here 3:30 counts as New York's, so UTC is four
	// hours later.
	EXPECT_EQ(saved.toUtc(), DateTime(2024, 7, 1, 7, 30));
	EXPECT_EQ(DateTime(2024, 12, 24, 2).toLocal(), DateTime(2024, 12, 23, 21));
}

TEST_F(DateTimeTest, NeverStaysNever) {
	// A date without arguments is the earliest one and stands for never. No zone may shift it, or
	// it would become a real time.
	const DateTime never;
	for (const char* zone : {berlin, newYork}) {
		moveTo(zone);
		EXPECT_EQ(never.toLocal(), never);
		EXPECT_EQ(never.toUtc(), never);
		EXPECT_EQ(DateTime::parse("0001-01-01T00:00:00+05:00"), never);
		EXPECT_EQ(DateTime::parse("0001-01-01T00:00:00-05:00"), never);
		// One second later is a time like others and has to survive, although east of Greenwich
		// its UTC value lies before the earliest date.
		const DateTime nearly(1, 1, 1, 0, 0, 1, DateTime::Kind::Local);
		EXPECT_EQ(DateTime::parse(nearly.text()), nearly);
	}
	EXPECT_EQ(never.addDays(-1), never);
	EXPECT_EQ(never.addDays(-1e300), never);
	EXPECT_EQ(never.addMonths(-1), never);
	EXPECT_EQ(never - TimeSpan::longest(), never);
	EXPECT_EQ(never + TimeSpan::longest(), DateTime::max());
	EXPECT_EQ(DateTime::max().addHours(1), DateTime::max());
	EXPECT_EQ(DateTime::max().addMonths(2'000'000'000), DateTime::max());
	// The whole range is one tick short of 3'652'059 days, and the part is cut towards zero.
	EXPECT_EQ((never - DateTime::max()).days(), -3'652'058);
}

TEST_F(DateTimeTest, KnowsTheCalendar) {
	EXPECT_EQ(DateTime(2024, 3, 3).dayOfWeek(), 0);
	EXPECT_EQ(DateTime(2024, 3, 9, 23, 59, 59).dayOfWeek(), 6);
	EXPECT_EQ(DateTime(2024, 12, 31).dayOfYear(), 366);
	EXPECT_EQ(DateTime(2023, 12, 31, 23).dayOfYear(), 365);
	// There is no 31 February, so the day falls back to the month's last.
	EXPECT_EQ(DateTime(2024, 1, 31, 8).addMonths(1), DateTime(2024, 2, 29, 8));
	EXPECT_EQ(DateTime(2024, 1, 31).addMonths(-14), DateTime(2022, 11, 30));
	EXPECT_EQ(DateTime(2024, 1, 1).addDays(0.5), DateTime(2024, 1, 1, 12));
	EXPECT_EQ(DateTime(2024, 5, 6, 7, 8, 9).date(), DateTime(2024, 5, 6));
	EXPECT_THROW(DateTime(2023, 2, 29), std::invalid_argument);
}

TEST_F(DateTimeTest, FormatsByPattern) {
	const DateTime date = DateTime(2024, 3, 5, 7, 8, 9) + TimeSpan::fromSeconds(0.045);
	EXPECT_EQ(date.format("yyyy-MM-ddTHH:mm:ss.fff"), "2024-03-05T07:08:09.045");
	EXPECT_EQ(date.format("'save_'yyyyMMdd_HHmmss"), "save_20240305_070809");
	// Quoted text is copied as it stands; without the quotes its M would be read as part of the
	// pattern.
	EXPECT_EQ(date.format("HH:mm d 'May'"), "07:08 5 May");
}

TEST(TimeSpan, HasCutParts) {
	// Minus 36 hours and 30.9 seconds give -1 day, -12 hours, 0 minutes and -30 seconds: each part
	// is cut towards zero and keeps the sign.
	const TimeSpan span = TimeSpan::fromDays(-1.5) - TimeSpan::fromSeconds(30.9);
	EXPECT_EQ(span.days(), -1);
	EXPECT_EQ(span.hours(), -12);
	EXPECT_EQ(span.minutes(), 0);
	EXPECT_EQ(span.seconds(), -30);
	EXPECT_DOUBLE_EQ(TimeSpan::fromHours(1.5).totalMinutes(), 90);
	EXPECT_EQ(TimeSpan::longestBack() - TimeSpan(1), TimeSpan::longestBack());
	EXPECT_EQ(-TimeSpan::longestBack(), TimeSpan::longest());
	EXPECT_EQ(TimeSpan::fromDays(100'000).ticks(), 100'000 * TimeSpan::perDay);
}

TEST_F(DateTimeTest, ClockCanBeTurnedByHand) {
	moveTo(berlin);
	Clock::set(DateTime(2024, 3, 30, 23, 59, 59));
	const double before = Clock::secondsSinceLaunch();
	EXPECT_EQ(Clock::now(), DateTime(2024, 3, 30, 23, 59, 59));
	EXPECT_EQ(Clock::now().kind(), DateTime::Kind::Local);
	// Four hours after 23:59:59 it is 3:59:59 in winter time, which the clock shows as 4:59:59,
	// while only four hours count as passed.
	Clock::advance(TimeSpan(4, 0, 0)); // over the hour that summer time skips
	EXPECT_EQ(Clock::now(), DateTime(2024, 3, 31, 4, 59, 59));
	EXPECT_DOUBLE_EQ(Clock::secondsSinceLaunch() - before, 4 * 3600);
}

TEST_F(DateTimeTest, NoMidnightPassesWithinAFrame) {
	const auto passes = [] {
		const DateTime before = Clock::now();
		std::this_thread::sleep_for(std::chrono::milliseconds(2));
		return Clock::now() > before;
	};
	{
		// The clock stands still as long as this object lives, and runs again after the block.
		const HeldClock frame;
		EXPECT_FALSE(passes());
	}
	EXPECT_TRUE(passes());
}
