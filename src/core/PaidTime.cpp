#include "core/PaidTime.h"

#include "core/ZevrinTimeWrapper.h"

#include <algorithm>
#include <cmath>

void PaidTime::add(int days) {
	constexpr std::size_t mostEarlier = 10; // more are never bought while a clock is wrong
	if (!isOver()) return void((latest.begin > ZevrinTimeWrapper::Now() ? latest : running()).amount += days);
	if (latest.amount > 0) m_earlier.push_back(latest);
	if (m_earlier.size() > mostEarlier) m_earlier.erase(m_earlier.begin());
	latest = {ZevrinTimeWrapper::Now(), days};
	m_usedFrom = m_usedTo = {};
}

// The latest days may begin in the future: then the clock was ahead when they were bought, or it is behind now, and
// nobody knows which. So they count from now on. Once the clock has come to their begin they count from that, less what
// was used of them before.
DateTime PaidTime::end() {
	const DateTime now = ZevrinTimeWrapper::Now();
	const Days& days = running();
	const bool isAhead = latest.begin > now;
	if (isAhead && &days == &latest) {
		if (m_usedFrom == DateTime() || m_usedFrom > now) m_usedFrom = now;
		m_usedTo = now;
		return m_usedFrom.addDays(latest.amount);
	}
	latest.begin -= m_usedTo - m_usedFrom;
	m_usedFrom = m_usedTo = {};
	return isAhead ? days.end().addDays(latest.amount) : days.end(); // one after the other
}

bool PaidTime::isOver() { return end() <= ZevrinTimeWrapper::Now(); }

int PaidTime::daysLeft() {
	return static_cast<int>(std::ceil(std::max((end() - ZevrinTimeWrapper::Now()).totalDays(), 0.0)));
}

PaidTime::Days& PaidTime::running() {
	const DateTime now = ZevrinTimeWrapper::Now();
	const auto earlier =
	    std::ranges::find_if(m_earlier, [now](const Days& days) { return days.begin <= now && now < days.end(); });
	return earlier == m_earlier.end() ? latest : *earlier;
}
