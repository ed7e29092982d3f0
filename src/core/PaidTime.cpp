#include "core/PaidTime.h"

#include "core/ZevrinTimeWrapper.h"

#include <algorithm>
#include <cmath>

namespace {
// In days. Smaller steps back are a change to winter time or a journey, and do no harm.
constexpr double leastStepBack = 0.5;
// Nobody knows how long the game was closed while the clock became wrong or right: as a rule not longer than this.
constexpr double mostDaysAway = 3;
// By how much a wrong clock may run fast until it is right again.
constexpr double mostDrift = 1 / 24.0;

double daysUntil(DateTime end, DateTime now) { return std::max((end - now).totalDays(), 0.0); }
} // namespace

void PaidTime::add(int days) {
	noteTime(ZevrinTimeWrapper::Now());
	if (isOver()) latest = {m_noted, 0};
	latest.amount += days;
}

void PaidTime::noteTime(DateTime now) {
	if (!hasNotedTime()) takeOver(now);
	const DateTime before = std::exchange(m_noted, now);
	const double left = daysUntil(latest.end(), before);
	double passed = (now - before).totalDays();
	if (passed < 0) {
		if (-passed >= leastStepBack || m_behind > 0) setLeft(left + returnedBy(-passed));
		return;
	}
	const bool isRightAgain = m_behind > 0 && passed >= m_behind;
	if (isRightAgain) passed -= std::exchange(m_behind, 0);
	const double taken = std::min(left, passed);
	if (isRightAgain) setLeft(left - taken);
	if (m_behind == 0 && (passed > m_pause || taken > m_taken)) {
		m_pause = passed;
		m_taken = taken;
	}
}

// The clock was ahead if it goes back by about as much as the longest pause had seemed to last.
double PaidTime::returnedBy(double stepBack) {
	const double away = m_pause - stepBack;
	const bool wasAhead = away > -mostDrift && away <= mostDaysAway;
	if (!wasAhead) m_behind += stepBack;
	m_pause = 0;
	const double taken = std::exchange(m_taken, 0);
	return wasAhead ? std::max(taken - std::max(away, 0.0), 0.0) : 0;
}

void PaidTime::setLeft(double days) {
	const DateTime end = days > 0 ? m_noted.addDays(days) : std::min(latest.end(), m_noted);
	latest.amount = std::max(latest.amount, static_cast<int>(std::ceil(days)));
	latest.begin = end.addDays(-latest.amount);
}

void PaidTime::takeOver(DateTime now) {
	double left = daysUntil(latest.end(), now);
	if (latest.begin > now) left = std::max(latest.amount - (m_usedTo - m_usedFrom).totalDays(), 0.0);
	for (const Days& days : m_earlier) {
		if (days.begin <= now) left += daysUntil(days.end(), now);
	}
	m_earlier.clear();
	m_usedFrom = m_usedTo = {};
	m_noted = now;
	setLeft(left);
}

DateTime PaidTime::end() const {
	PaidTime present = *this;
	present.noteTime(ZevrinTimeWrapper::Now());
	return present.latest.end();
}

bool PaidTime::isOver() const { return end() <= ZevrinTimeWrapper::Now(); }

int PaidTime::daysLeft() const { return static_cast<int>(std::ceil(daysUntil(end(), ZevrinTimeWrapper::Now()))); }

PaidTime PaidTime::withoutDays() const {
	PaidTime clock = *this;
	clock.latest = {};
	clock.m_taken = 0;
	return clock;
}

void PaidTime::mend() {
	constexpr double longest = 10'000 * 366.0;
	for (double* days : {&m_behind, &m_pause, &m_taken}) *days = *days > 0 ? std::min(*days, longest) : 0;
}
