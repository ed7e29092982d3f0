/*
 * Reads the date from the system clock and elapsed time from the steady one, both in ticks of 100
 * nanoseconds. Setting or advancing goes through stopAt, which freezes both readings until
 * release. A HeldClock fixes the running date for its own thread alone, and a stopped clock takes
 * precedence over it.
 */
#include "engine/base/Clock.h"

#include "engine/base/HeldClock.h"

#include <algorithm>
#include <atomic>
#include <chrono>

namespace {
const auto s_launch = std::chrono::steady_clock::now();

std::atomic<bool> s_stopped = false;
std::atomic<std::int64_t> s_utc = 0;
std::atomic<std::int64_t> s_sinceLaunch = 0;

thread_local std::int64_t s_heldUtc = 0; // 0 while no HeldClock exists

std::int64_t ticks(std::chrono::nanoseconds span) { return span.count() / 100; }

std::int64_t deviceUtc() {
	constexpr DateTime unixEpoch(719'162 * TimeSpan::perDay);
	return unixEpoch.ticks() + ticks(std::chrono::system_clock::now().time_since_epoch());
}

std::int64_t deviceSinceLaunch() { return ticks(std::chrono::steady_clock::now() - s_launch); }

void stopAt(std::int64_t utc) {
	// Only the first stop reads the device; a later one keeps what advance has added.
	if (!s_stopped) s_sinceLaunch = deviceSinceLaunch();
	s_utc = utc;
	// Set last, so that a thread which sees the clocks stopped finds both readings stored.
	s_stopped = true;
}
} // namespace

DateTime Clock::now() { return utcNow().toLocal(); }

DateTime Clock::utcNow() {
	const std::int64_t running = s_heldUtc ? s_heldUtc : deviceUtc();
	return DateTime(s_stopped ? s_utc.load() : running, DateTime::Kind::Utc);
}

double Clock::secondsSinceLaunch() {
	return TimeSpan(s_stopped ? s_sinceLaunch.load() : deviceSinceLaunch()).totalSeconds();
}

void Clock::set(DateTime local) { stopAt(local.withKind(DateTime::Kind::Local).toUtc().ticks()); }

void Clock::advance(TimeSpan span) {
	stopAt((utcNow() + span).ticks());
	s_sinceLaunch += std::max(span, TimeSpan()).ticks(); // only the device's date can be turned back
}

void Clock::release() { s_stopped = false; }

HeldClock::HeldClock() { s_heldUtc = deviceUtc(); }

HeldClock::~HeldClock() { s_heldUtc = 0; }
