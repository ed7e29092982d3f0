#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Fields.h"

// The player's pocket money, which the store takes in place of real money. It grows by the hour, also while the game is
// closed, until the purse is full. All amounts are in cents.
//
// Kept is only what the last payment left and when that was; the rest follows from the clock. A clock that was ahead
// then, and is right again, holds nothing back: the purse grows from now on. What was paid stays paid.
class Purse {
public:
	// The player's own, which lies among the preferences beside the store's receipts. Who has none yet, or a damaged
	// one, gets a new purse.
	static Purse open();

	int cents() const;
	// From when on it holds so much, on the device's clock.
	DateTime holdsFrom(int cents) const;
	// False when it holds too little; then all of it stays.
	bool pay(int cents);
	void fill();

private:
	double centsAt(DateTime utc) const;
	void keep(double cents);
	void mend();

	double m_cents = 0;
	DateTime m_countedAt; // in UTC

	FIELDS(Purse, m_cents, m_countedAt)
};
