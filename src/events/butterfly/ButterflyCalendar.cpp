/*
 * Finds the visitor of a date by counting whole days from m_startTime and walking a repeating
 * cycle, in which each visitor takes up its empty days plus one of its own.
 */
#include "events/butterfly/ButterflyCalendar.h"

LISTED(ButterflyCalendar)

int ButterflyCalendar::cycleDays() const {
	int days = 0;
	for (const ButterflyListCat& visitor : m_butterflyCatList) days += visitor.m_daysBefore + 1;
	return days;
}

std::optional<ButterflyListCat> ButterflyCalendar::visitorOn(DateTime date) const {
	// An empty list has to leave here, since its cycle of 0 days would be the divisor below.
	if (m_butterflyCatList.empty() || date < m_startTime) return {};
	int daysLeft = (date - m_startTime).days() % cycleDays();
	for (const ButterflyListCat& visitor : m_butterflyCatList) {
		// With m_daysBefore of 2 and then 0 the cycle has 4 days. On day 3 the first doesn't
		// match, 3 - 3 leaves 0, and the second does.
		if (daysLeft == visitor.m_daysBefore) return visitor;
		daysLeft -= visitor.m_daysBefore + 1;
	}
	return {};
}

std::optional<ButterflyCalendar::Arrival> ButterflyCalendar::nextArrival(DateTime date) const {
	for (int ahead = 1; ahead <= cycleDays(); ++ahead) {
		const DateTime day = date.date().addDays(ahead);
		if (const auto visitor = visitorOn(day)) return Arrival{*visitor, day};
	}
	return {};
}
