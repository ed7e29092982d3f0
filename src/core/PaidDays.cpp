#include "core/PaidDays.h"

#include "core/Player.h"

#include <cmath>

bool PaidDays::isOver() const { return end() <= ZevrinTimeWrapper::Now(); }

int PaidDays::daysLeft() const {
	return static_cast<int>(std::ceil(std::max((end() - ZevrinTimeWrapper::Now()).totalDays(), 0.0)));
}

void PaidDays::add(int days) {
	const DateTime latest = std::max(ZevrinTimeWrapper::Now(), Player::instance().m_latestTime);
	if (isOver()) amount = 0;
	begin = std::max(begin, latest.addDays(-amount));
	amount += days;
}

void PaidDays::mend() {
	Mend::within(amount, 0, 100 * 365);
	begin = begin.addDays(std::max(std::exchange(older.m_behind, 0), 0.0));
}
