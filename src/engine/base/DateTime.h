#pragma once

#include "engine/base/TimeSpan.h"

#include <optional>
#include <string>
#include <string_view>

// A date and time of day: ticks of 100 nanoseconds since the start of year 1, with a note of which clock it was
// read from. Comparing and subtracting ignore that note.
//
// The smallest date stands for "never" all over the game. It stays itself in every time zone, and sums that would
// leave the calendar, at either end, stop at its first or last tick.
class DateTime {
public:
	enum class Kind { Unspecified, Utc, Local };

	constexpr DateTime() = default;
	constexpr explicit DateTime(std::int64_t ticks, Kind kind = Kind::Unspecified)
	    : m_ticks(ticks < 0        ? 0
	              : ticks > s_last ? s_last
	                               : ticks),
	      m_kind(kind) {}
	// Raises std::invalid_argument for a date or time that doesn't exist.
	DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, Kind kind = Kind::Unspecified);

	static constexpr DateTime min() { return DateTime(); }
	static constexpr DateTime max() { return DateTime(s_last); }

	constexpr std::int64_t ticks() const { return m_ticks; }
	constexpr Kind kind() const { return m_kind; }
	constexpr DateTime withKind(Kind kind) const { return DateTime(m_ticks, kind); }

	int year() const;
	int month() const;
	int day() const;
	int dayOfYear() const;
	// Sunday is 0, Saturday 6.
	constexpr int dayOfWeek() const { return static_cast<int>((m_ticks / TimeSpan::perDay + 1) % 7); }
	constexpr int hour() const { return timeOfDay().hours(); }
	constexpr int minute() const { return timeOfDay().minutes(); }
	constexpr int second() const { return timeOfDay().seconds(); }
	constexpr TimeSpan timeOfDay() const { return TimeSpan(m_ticks % TimeSpan::perDay); }
	// The same day at midnight.
	constexpr DateTime date() const { return DateTime(m_ticks - m_ticks % TimeSpan::perDay, m_kind); }

	DateTime addDays(double days) const { return *this + TimeSpan::fromDays(days); }
	DateTime addHours(double hours) const { return *this + TimeSpan::fromHours(hours); }
	DateTime addMinutes(double minutes) const { return *this + TimeSpan::fromMinutes(minutes); }
	DateTime addSeconds(double seconds) const { return *this + TimeSpan::fromSeconds(seconds); }
	// A day that the new month lacks becomes its last one.
	DateTime addMonths(int months) const;

	friend constexpr DateTime operator+(DateTime date, TimeSpan span) {
		return DateTime((TimeSpan(date.m_ticks) + span).ticks(), date.m_kind);
	}
	friend constexpr DateTime operator-(DateTime date, TimeSpan span) { return date + -span; }
	friend constexpr TimeSpan operator-(DateTime a, DateTime b) { return TimeSpan(a.m_ticks - b.m_ticks); }
	constexpr DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
	constexpr DateTime& operator-=(TimeSpan span) { return *this = *this - span; }
	friend constexpr bool operator==(DateTime a, DateTime b) { return a.m_ticks == b.m_ticks; }
	friend constexpr auto operator<=>(DateTime a, DateTime b) { return a.m_ticks <=> b.m_ticks; }

	// The same moment on the device's clock or in UTC. A date of unspecified kind counts as being of the other one.
	DateTime toLocal() const;
	DateTime toUtc() const;

	// ISO 8601, as saved documents hold it: "2024-03-01T17:05:00.25+01:00" for a local date, an ending "Z" for UTC,
	// no ending when unspecified. Reading a text with an offset gives the moment on this device's clock.
	std::string text() const;
	static std::optional<DateTime> parse(std::string_view text);

	// A pattern such as "yyyy-MM-dd HH:mm:ss.fff" or "d MMM"; letters repeat for width, others stand for themselves,
	// and what stands between single quotes is copied. Month and weekday names are those of the device's language.
	std::string format(std::string_view pattern) const;
	// As the device's language writes dates and times.
	std::string localText() const;

private:
	static constexpr std::int64_t s_last = 3'652'059 * TimeSpan::perDay - 1; // the end of year 9999

	std::int64_t m_ticks = 0;
	Kind m_kind = Kind::Unspecified;
};
