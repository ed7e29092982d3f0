#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Fields.h"
#include "engine/data/Mend.h"

#include <vector>

// Days that were paid for. They run by the device's clock, and that may be wrong for a while. So the time is noted
// again and again: where the clock goes back, it was ahead before, and what that took is given back; or it is behind
// from then on, and its way back to the right time takes nothing.
class PaidTime {
public:
	struct Days {
		DateTime begin;
		int amount = 0;

		DateTime end() const { return begin.addDays(amount); }
		void mend() { Mend::within(amount, 0, 100 * 365); }

		FIELDS(Days, begin, amount)
	};

	// After those that run, or from now on where none do.
	void add(int days);
	// On every tick. The rest only tells.
	void noteTime(DateTime now);
	bool hasNotedTime() const { return m_noted != DateTime::min(); }

	// Of all that are left. At or before the present moment when none are.
	DateTime end() const;
	bool isOver() const;
	// Whole ones, with the one that has begun.
	int daysLeft() const;
	// No days, but all that is known of the clock.
	PaidTime withoutDays() const;

	Days latest; // saved by whoever they belong to, under names of its own

private:
	void takeOver(DateTime now);
	double returnedBy(double stepBack);
	void setLeft(double days);
	void mend();

	DateTime m_noted;
	double m_behind = 0;             // days that the clock has gone back by, and not yet forth again
	double m_pause = 0, m_taken = 0; // the longest time between two notes, and how much of the paid days it took
	std::vector<Days> m_earlier;     // older games kept here what a clock that was ahead had ended,
	DateTime m_usedFrom, m_usedTo;   // and what was used of days whose begin was still to come

	FIELDS(PaidTime, m_earlier, m_usedFrom, m_usedTo, m_noted, m_behind, m_pause, m_taken)
};
