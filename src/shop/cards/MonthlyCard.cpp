/*
 * Works out the days due from the midnights passed since m_lastTime, capped by the days left.
 */
#include "shop/cards/MonthlyCard.h"

#include "core/ZevrinTimeWrapper.h"

#include <algorithm>

void MonthlyCard::begin() {
	// With yesterday as the last day, one day is collectable at once.
	m_lastTime = ZevrinTimeWrapper::Today().addDays(-1);
	m_dayAmount = length;
}

int MonthlyCard::daysCollectable() const {
	const DateTime last = ZevrinTimeWrapper::CutBack(m_lastTime, ZevrinTimeWrapper::Today());
	const int daysPassed = static_cast<int>((ZevrinTimeWrapper::Now() - last).totalDays());
	return std::max(std::min(daysPassed, m_dayAmount), 0);
}

bool MonthlyCard::takeDay() {
	if (daysCollectable() == 0) return false;
	--m_dayAmount;
	// Moves on by one day and not to today, so missed days stay: three due become two.
	m_lastTime = m_lastTime.addDays(1);
	return true;
}
