#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Fields.h"

// Days that were paid for. Only a purchase moves their end, and only forward: where the clock is ahead they look over,
// and go on when it is right again. Those that are bought while it is behind the last save wait until it isn't any
// more. So a wrong clock may bring more than was paid for. It takes days only where it is behind, though not behind
// the last save, when they are bought, and is set right while they run: nobody can tell that from a holiday.
struct PaidDays {
	DateTime end() const;
	// Also lets those begin that have waited long enough.
	bool isOver();
	// Whole ones, with the one that has begun.
	int daysLeft() const;
	// After those that run, or from now on where none do.
	void add(int days);

	void mend();

	// Saved by whoever they belong to, under names of its own.
	DateTime begin;
	int amount = 0;
	int waiting = 0; // the last ones of them
	// Older games moved the end back with the clock, by so many days, until that was right again.
	struct Older {
		double m_behind = 0;

		FIELDS(Older, m_behind)
	} older;
};
