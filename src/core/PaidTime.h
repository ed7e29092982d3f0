#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Fields.h"
#include "engine/data/Mend.h"

#include <vector>

// Days that were paid for. They run by the device's clock, and that may be wrong for a while: so nothing is ever cut or
// dropped because of what it says, and with the right clock the days are there again.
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
	// Of all that are left. At or before the present moment when none are.
	DateTime end();
	bool isOver();
	// Whole ones, with the one that has begun.
	int daysLeft();

	Days latest; // saved by whoever they belong to, under names of its own

private:
	Days& running();

	std::vector<Days> m_earlier;   // a clock that was ahead may have ended them
	DateTime m_usedFrom, m_usedTo; // of the latest, while their begin is still to come

	FIELDS(PaidTime, m_earlier, m_usedFrom, m_usedTo)
};
