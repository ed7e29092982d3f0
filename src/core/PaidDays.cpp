/*
 * Computes when paid days end, and holds back those bought while the clock is behind the player's
 * latest time. isOver also changes the state: it turns waiting days into running ones, so add
 * calls it first.
 */
#include "core/PaidDays.h"

#include "core/Player.h"

#include <cmath>

namespace {
bool isClockBehind() { return ZevrinTimeWrapper::Now() < Player::instance().m_latestTime; }
} // namespace

DateTime PaidDays::end() const {
	const DateTime last = begin.addDays(amount);
	// With 10 days of which 3 wait, the end is at least 3 days from now.
	return waiting == 0 ? last : std::max(last, ZevrinTimeWrapper::Now().addDays(std::min(waiting, amount)));
}

bool PaidDays::isOver() {
	if (waiting > 0 && !isClockBehind()) {
		// end() must be read while waiting still counts; if that were cleared first, the days held
		// back could be lost.
		begin = end().addDays(-amount);
		waiting = 0;
	}
	return end() <= ZevrinTimeWrapper::Now();
}

int PaidDays::daysLeft() const {
	return static_cast<int>(std::ceil(std::max((end() - ZevrinTimeWrapper::Now()).totalDays(), 0.0)));
}

void PaidDays::add(int days) {
	if (isOver()) {
		begin = ZevrinTimeWrapper::Now();
		amount = 0;
	}
	amount += days;
	if (isClockBehind()) waiting += days;
}

void PaidDays::mend() {
	Mend::within(amount, 0, 100 * 365);
	Mend::within(waiting, 0, amount);
	begin = begin.addDays(std::max(std::exchange(older.m_behind, 0), 0.0));
}
