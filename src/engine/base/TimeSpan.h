/*
 * Keeps a span as one 64-bit count of ticks, from which the parts and totals are worked out on
 * demand. Spans made from fractional amounts, and products with a factor, go through of(), which
 * rounds to whole ticks and stops at either end of the range. Sums, differences and negation stay
 * in whole numbers and stop at the same ends.
 */
#pragma once

#include <compare>
#include <cstdint>
#include <limits>

// A signed length of time, counted in ticks of 100 nanoseconds. Sums too long to count stop at the longest span.
class TimeSpan {
public:
	static constexpr std::int64_t perSecond = 10'000'000;
	static constexpr std::int64_t perMinute = 60 * perSecond;
	static constexpr std::int64_t perHour = 60 * perMinute;
	static constexpr std::int64_t perDay = 24 * perHour;

	constexpr TimeSpan() = default;
	constexpr explicit TimeSpan(std::int64_t ticks) : m_ticks(ticks) {}
	// The parts may exceed their usual range: 0, 90, 0 is the same span as 1, 30, 0.
	constexpr TimeSpan(int hours, int minutes, int seconds)
	    : m_ticks(hours * perHour + minutes * perMinute + seconds * perSecond) {}

	static constexpr TimeSpan fromDays(double days) { return of(days, perDay); }
	static constexpr TimeSpan fromHours(double hours) { return of(hours, perHour); }
	static constexpr TimeSpan fromMinutes(double minutes) { return of(minutes, perMinute); }
	static constexpr TimeSpan fromSeconds(double seconds) { return of(seconds, perSecond); }

	constexpr std::int64_t ticks() const { return m_ticks; }

	// The parts that a countdown shows: cut, not rounded, and all negative in a negative span.
	constexpr int days() const { return static_cast<int>(m_ticks / perDay); }
	// The remainder takes the sign of the span: minus 90 minutes has -1 hours and -30 minutes.
	constexpr int hours() const { return static_cast<int>(m_ticks / perHour % 24); }
	constexpr int minutes() const { return static_cast<int>(m_ticks / perMinute % 60); }
	constexpr int seconds() const { return static_cast<int>(m_ticks / perSecond % 60); }

	// The whole span in one unit.
	constexpr double totalDays() const { return in(perDay); }
	constexpr double totalHours() const { return in(perHour); }
	constexpr double totalMinutes() const { return in(perMinute); }
	constexpr double totalSeconds() const { return in(perSecond); }

	friend constexpr auto operator<=>(TimeSpan, TimeSpan) = default;
	friend constexpr TimeSpan operator+(TimeSpan a, TimeSpan b) {
		std::int64_t sum = 0;
		if (!__builtin_add_overflow(a.m_ticks, b.m_ticks, &sum)) return TimeSpan(sum);
		// A sum overflows only when both have the same sign, so the sign of b tells which end was
		// passed.
		return b.m_ticks < 0 ? longestBack() : longest();
	}
	// The least count has no positive counterpart in 64 bits.
	constexpr TimeSpan operator-() const { return m_ticks == s_least ? longest() : TimeSpan(-m_ticks); }
	friend constexpr TimeSpan operator-(TimeSpan a, TimeSpan b) {
		std::int64_t difference = 0;
		if (!__builtin_sub_overflow(a.m_ticks, b.m_ticks, &difference)) return TimeSpan(difference);
		// A difference overflows only when the signs differ, so taking away a negative span passes
		// the upper end.
		return b.m_ticks < 0 ? longest() : longestBack();
	}
	// Goes through double, so counts beyond 2^53 ticks, about 28 years, may lose their last ticks
	// even with a factor of 1.
	friend constexpr TimeSpan operator*(TimeSpan a, double factor) { return of(factor, a.m_ticks); }
	constexpr TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
	constexpr TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }

	static constexpr TimeSpan longest() { return TimeSpan(s_most); }
	static constexpr TimeSpan longestBack() { return TimeSpan(s_least); }

private:
	static constexpr std::int64_t s_least = std::numeric_limits<std::int64_t>::min();
	static constexpr std::int64_t s_most = std::numeric_limits<std::int64_t>::max();

	static constexpr TimeSpan of(double amount, std::int64_t unit) {
		const double ticks = amount * static_cast<double>(unit);
		// Only NaN differs from itself. It would pass both comparisons below and reach the cast,
		// which is undefined for it, so it becomes an empty span.
		if (ticks != ticks) return TimeSpan();
		// 2^63 is the first double too large for the count; the cast is undefined from there on.
		if (ticks >= 0x1p63) return longest();
		if (ticks <= -0x1p63) return longestBack();
		const auto whole = static_cast<std::int64_t>(ticks);
		const double rest = ticks - static_cast<double>(whole);
		// Rounds halves away from zero: 2.5 ticks become 3, and -2.5 become -3. Adding 0.5 before
		// the cut would instead lift 0.49999999999999994 to 1.
		return TimeSpan(whole + (rest >= 0.5) - (rest <= -0.5));
	}
	constexpr double in(std::int64_t unit) const { return static_cast<double>(m_ticks) / static_cast<double>(unit); }

	std::int64_t m_ticks = 0;
};
