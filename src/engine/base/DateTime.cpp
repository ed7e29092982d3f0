/*
 * Converts ticks to calendar dates, texts and time zones, and back. Calendar sums run on whole
 * days since the first day of year 1, while zone offsets come from the C library by way of Unix
 * seconds. Parsing takes a text apart with DateReader, lets the checking constructor judge the
 * date, and moves a time with an offset to the device's zone. Names of months and weekdays go
 * through a locale of their own, so the global one stays untouched.
 */
#include "engine/base/DateTime.h"

#include "engine/base/Text.h"

#include <algorithm>
#include <chrono>
#include <clocale>
#include <cstdlib>
#include <ctime>
#include <stdexcept>

namespace {
using std::chrono::days;
using std::chrono::sys_days;
using std::chrono::year_month_day;

constexpr sys_days s_firstDay{std::chrono::year{1} / 1 / 1};
// The first day lies before 1970 and counts as negative there, so the minus makes this the
// positive number of ticks from year 1 to 1970.
constexpr std::int64_t s_unixEpoch = -s_firstDay.time_since_epoch().count() * TimeSpan::perDay;

year_month_day calendar(DateTime date) { return s_firstDay + days{date.ticks() / TimeSpan::perDay}; }

std::int64_t ticksOf(year_month_day date) { return (sys_days{date} - s_firstDay).count() * TimeSpan::perDay; }

std::time_t unixSeconds(std::int64_t ticks) {
	// Division cuts towards zero, so a remainder below 0 takes one second more off: one tick
	// before 1970 is second -1, not 0.
	return (ticks - s_unixEpoch) / TimeSpan::perSecond - ((ticks - s_unixEpoch) % TimeSpan::perSecond < 0);
}

// Offsets count in whole minutes, as texts write them: before standard time, zones were some seconds off.
std::int64_t wholeMinutes(long seconds) { return seconds / 60 * TimeSpan::perMinute; }

std::int64_t offsetAtUtc(std::int64_t ticks) {
	const std::time_t moment = unixSeconds(ticks);
	std::tm local{};
	return localtime_r(&moment, &local) ? wholeMinutes(local.tm_gmtoff) : 0;
}

// A time that the clock skips when summer time begins still has the offset of winter, so it never comes too early.
std::int64_t offsetAtLocal(std::int64_t ticks) {
	// The local reading is split as if it were UTC, only to get its fields; mktime then takes
	// those same fields as local time.
	const std::time_t reading = unixSeconds(ticks);
	std::tm local{};
	if (!gmtime_r(&reading, &local)) return 0;
	// A negative value lets mktime find out by itself whether summer time applies.
	local.tm_isdst = -1;
	std::mktime(&local);
	const std::int64_t offset = wholeMinutes(local.tm_gmtoff);
	// The offset is checked against the one in force at the resulting moment, and the smaller
	// wins. Where clocks go from +1 to +2 at 02:00, the skipped 02:30 gets +1 whichever of the two
	// mktime chose, which makes it 01:30 UTC.
	return std::min(offset, offsetAtUtc(ticks - offset));
}

// Splits the date's own reading without shifting it by any zone, and fills in the weekday that the
// name patterns need.
std::tm brokenDown(DateTime date) {
	const std::time_t reading = unixSeconds(date.ticks());
	std::tm parts{};
	gmtime_r(&reading, &parts);
	return parts;
}

// The device's language for dates alone; the program itself stays in the neutral one.
locale_t deviceLocale() {
	static const locale_t locale = [] {
		// The empty name takes the locale from the environment; if that one isn't installed, the
		// neutral "C" stands in.
		const locale_t own = newlocale(LC_ALL_MASK, "", nullptr);
		return own ? own : newlocale(LC_ALL_MASK, "C", nullptr);
	}();
	return locale;
}

std::string inDeviceLocale(const char* pattern, DateTime date) {
	const std::tm parts = brokenDown(date);
	char text[256];
	// A result too long for the buffer has length 0 and so gives an empty text.
	return {text, strftime_l(text, sizeof text, pattern, &parts, deviceLocale())};
}

// Pads with zeros but never cuts: 7 in width 2 gives 07, while 2024 in width 1 stays 2024.
void appendNumber(std::string& text, int number, std::size_t width) {
	const std::string digits = std::to_string(number);
	text.append(width > digits.size() ? width - digits.size() : 0, '0');
	text += digits;
}

void appendFraction(std::string& text, DateTime date, std::size_t digits) {
	std::string fraction;
	// Padding to all seven digits comes before the cut, or leading zeros would be lost: 500'000
	// ticks are 0500000, of which two digits give 05.
	appendNumber(fraction, static_cast<int>(date.ticks() % TimeSpan::perSecond), 7);
	text += fraction.substr(0, digits);
}

// Reads an ISO text from front to back.
class DateReader {
public:
	explicit DateReader(std::string_view text) : m_rest(text) {}

	bool atEnd() const { return m_rest.empty(); }
	bool skip(char mark) {
		if (!m_rest.starts_with(mark)) return false;
		m_rest.remove_prefix(1);
		return true;
	}
	// Takes exactly this many digits, and leaves the text untouched when they aren't there.
	std::optional<int> number(std::size_t width) {
		if (m_rest.size() < width || !std::all_of(m_rest.begin(), m_rest.begin() + width, isDigit)) return std::nullopt;
		int value = 0;
		for (const char digit : m_rest.substr(0, width)) value = value * 10 + (digit - '0');
		m_rest.remove_prefix(width);
		return value;
	}
	// Ticks after a decimal point; digits beyond the seventh are dropped.
	std::optional<std::int64_t> fraction() {
		if (m_rest.empty() || !isDigit(m_rest.front())) return std::nullopt;
		std::int64_t ticks = 0;
		// The place starts at 1'000'000 ticks for tenths and falls to 0 after seven digits, so
		// later ones are consumed without counting. The digits 25 give 2'500'000.
		for (std::int64_t place = TimeSpan::perSecond / 10; !m_rest.empty() && isDigit(m_rest.front()); place /= 10) {
			ticks += (m_rest.front() - '0') * place;
			m_rest.remove_prefix(1);
		}
		return ticks;
	}

private:
	static bool isDigit(char c) { return c >= '0' && c <= '9'; }
	std::string_view m_rest;
};
} // namespace

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, Kind kind) : m_kind(kind) {
	const year_month_day date{std::chrono::year{year}, std::chrono::month(static_cast<unsigned>(month)),
	                          std::chrono::day(static_cast<unsigned>(day))};
	// The plain numbers are checked as well, because the calendar types keep month and day in
	// small storage where a large number could wrap into a valid one. The calendar's own check
	// catches dates such as 30 February.
	const bool exists = year >= 1 && year <= 9999 && month >= 1 && month <= 12 && day >= 1 && day <= 31 && date.ok() &&
	                    hour >= 0 && hour < 24 && minute >= 0 && minute < 60 && second >= 0 && second < 60;
	if (!exists)
		throw std::invalid_argument(
		    joined("no such date: ", year, '-', month, '-', day, ' ', hour, ':', minute, ':', second));
	m_ticks = ticksOf(date) + TimeSpan(hour, minute, second).ticks();
}

int DateTime::year() const { return static_cast<int>(calendar(*this).year()); }

int DateTime::month() const { return static_cast<int>(static_cast<unsigned>(calendar(*this).month())); }

int DateTime::day() const { return static_cast<int>(static_cast<unsigned>(calendar(*this).day())); }

int DateTime::dayOfYear() const {
	const auto newYear = ticksOf(calendar(*this).year() / 1 / 1);
	return static_cast<int>((m_ticks - newYear) / TimeSpan::perDay) + 1;
}

DateTime DateTime::addMonths(int months) const {
	const year_month_day from = calendar(*this);
	// Counts months from year 0, so January of year 1 is 12. From 31 January 2024, one month on is
	// 24'289: year 2024, remainder 1, thus February, where the day is cut to 29.
	const std::int64_t count = std::int64_t{year()} * 12 + month() - 1 + months;
	if (count < 12) return min().withKind(m_kind);
	if (count >= 10'000 * 12) return max().withKind(m_kind);
	const auto month = std::chrono::year(static_cast<int>(count / 12)) / static_cast<int>(count % 12 + 1);
	const auto lastDay = (month / std::chrono::last).day();
	return DateTime(ticksOf(month / std::min(from.day(), lastDay)) + timeOfDay().ticks(), m_kind);
}

DateTime DateTime::toLocal() const {
	// The smallest date changes only its kind, since an offset would turn "never" into a real
	// moment.
	if (m_kind == Kind::Local || m_ticks == 0) return withKind(Kind::Local);
	return DateTime(m_ticks + offsetAtUtc(m_ticks), Kind::Local);
}

DateTime DateTime::toUtc() const {
	if (m_kind == Kind::Utc || m_ticks == 0) return withKind(Kind::Utc);
	return DateTime(m_ticks - offsetAtLocal(m_ticks), Kind::Utc);
}

std::string DateTime::text() const {
	// The longest form, with seven decimals and an offset, takes 33 characters.
	char text[40];
	char* end = text;
	const auto put = [&end](std::int64_t number, int width) {
		// Fills the digits from the last to the first, which leaves zeros in front of a short
		// number.
		for (int place = width; place-- > 0; number /= 10) end[place] = static_cast<char>('0' + number % 10);
		end += width;
	};
	const auto then = [&](char mark, std::int64_t number) {
		*end++ = mark;
		put(number, 2);
	};
	const year_month_day date = calendar(*this);
	put(static_cast<int>(date.year()), 4);
	then('-', static_cast<unsigned>(date.month()));
	then('-', static_cast<unsigned>(date.day()));
	then('T', hour());
	then(':', minute());
	then(':', second());
	// The fraction isn't 0 here, so trimming its zeros ends at a digit before it can reach the
	// point: 2'500'000 ticks become .25.
	if (const std::int64_t fraction = m_ticks % TimeSpan::perSecond) {
		*end++ = '.';
		put(fraction, 7);
		while (end[-1] == '0') --end;
	}
	if (m_kind == Kind::Utc) *end++ = 'Z';
	if (m_kind == Kind::Local) {
		const TimeSpan offset(offsetAtLocal(m_ticks));
		// The sign comes from the whole offset, so one of less than an hour to the west keeps it.
		then(offset < TimeSpan() ? '-' : '+', std::abs(offset.hours()));
		then(':', std::abs(offset.minutes()));
	}
	return {text, end};
}

std::optional<DateTime> DateTime::parse(std::string_view text) {
	DateReader reader(text);
	// A mark of 0 means that the digits follow directly.
	const auto part = [&reader](std::size_t width, char before) -> std::optional<int> {
		if (before && !reader.skip(before)) return std::nullopt;
		return reader.number(width);
	};
	// These are read from left to right, each starting where the one before stopped, so their
	// order is that of the text.
	const auto year = part(4, 0), month = part(2, '-'), day = part(2, '-');
	if (!year || !month || !day) return std::nullopt;

	int hour = 0, minute = 0, second = 0;
	std::int64_t fraction = 0;
	// A date alone means midnight; once a time begins, its seconds are required too.
	if (!reader.atEnd()) {
		const auto hours = part(2, 'T'), minutes = part(2, ':'), seconds = part(2, ':');
		if (!hours || !minutes || !seconds) return std::nullopt;
		hour = *hours, minute = *minutes, second = *seconds;
		if (reader.skip('.')) {
			const auto ticks = reader.fraction();
			if (!ticks) return std::nullopt;
			fraction = *ticks;
		}
	}

	DateTime date;
	try {
		// The constructor raises on impossible dates, which here only means that the text is no
		// date.
		date = DateTime(*year, *month, *day, hour, minute, second) + TimeSpan(fraction);
	} catch (const std::invalid_argument&) {
		return std::nullopt;
	}
	if (reader.atEnd()) return date;
	if (reader.skip('Z')) return reader.atEnd() ? std::optional(date.withKind(Kind::Utc)) : std::nullopt;

	const bool west = reader.skip('-');
	if (!west && !reader.skip('+')) return std::nullopt;
	const auto hours = part(2, 0), minutes = part(2, ':');
	if (!hours || !minutes || *hours > 14 || *minutes > 59 || !reader.atEnd()) return std::nullopt;
	if (date == min()) return date.withKind(Kind::Local);
	const std::int64_t offset = TimeSpan(*hours, *minutes, 0).ticks();
	// For 17:05+01:00 this is 16:05; the device's own offset at that moment is added next,
	// whatever zone the text named.
	const std::int64_t utc = date.m_ticks + (west ? offset : -offset); // may lie outside the calendar for a moment
	return DateTime(utc + offsetAtUtc(utc), Kind::Local);
}

std::string DateTime::format(std::string_view pattern) const {
	std::string text;
	while (!pattern.empty()) {
		const char letter = pattern.front();
		// A run of one letter forms a field; the minimum covers a run that reaches the end of the
		// pattern.
		const std::size_t width = std::min(pattern.find_first_not_of(letter), pattern.size());
		std::size_t used = width;
		const auto appendNameOrNumber = [&](const char* shortName, const char* longName, int number) {
			// Three letters give the short name and more the long one; one or two give the number,
			// so MM in March is 03.
			if (width > 2)
				text += inDeviceLocale(width == 3 ? shortName : longName, *this);
			else
				appendNumber(text, number, width);
		};
		switch (letter) {
		case 'y':
			appendNumber(text, width == 2 ? year() % 100 : year(), width);
			break;
		case 'M':
			appendNameOrNumber("%b", "%B", month());
			break;
		case 'd':
			appendNameOrNumber("%a", "%A", day());
			break;
		case 'H':
			appendNumber(text, hour(), width);
			break;
		case 'm':
			appendNumber(text, minute(), width);
			break;
		case 's':
			appendNumber(text, second(), width);
			break;
		case 'f':
			appendFraction(text, *this, width);
			break;
		case '\'':
			// A quoted part ignores the run's width and takes in both quotes: for 'at' four
			// characters are used and the two between them copied.
			used = std::min(pattern.find('\'', 1), pattern.size() - 1) + 1;
			text += pattern.substr(1, used - 2);
			break;
		default:
			text.append(width, letter);
		}
		pattern.remove_prefix(used);
	}
	return text;
}

std::string DateTime::localText() const { return inDeviceLocale("%x %X", *this); }
