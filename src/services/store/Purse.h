#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Fields.h"

#include <vector>

// The player's pocket money, which the store takes in place of real money. It grows by the hour, also while the game is
// closed, until the purse is full. All amounts are in cents.
//
// Kept is only what the last payment left and when that was; the rest follows from the clock. A clock that was ahead
// then, and is right again, holds nothing back: the purse grows from now on. What was paid stays paid.
class Purse {
public:
	// The one of the player's garrison.
	static Purse& open();

	// With a new player's money. Nothing happens to a purse that has some already.
	void begin();
	bool hasBegun() const { return m_countedAt != DateTime::min(); }

	int cents() const;
	// From when on it holds so much, on the device's clock.
	DateTime holdsFrom(int cents) const;
	// False when it holds too little; then all of it stays.
	bool pay(int cents);
	void fill();

	// Older games kept a purse on each computer. Its money comes into the garrison's own.
	void takeOver(const Purse& ofComputer);
	// What is left of such money in another state of the same garrison, unless it has come into this one, too.
	void takeSavingsOf(const Purse& other);

private:
	// Is known by the moment at which the computer's purse was last counted.
	struct Savings {
		DateTime countedAt;
		double cents = 0;

		void mend();

		FIELDS(Savings, countedAt, cents)
	};

	double centsAt(DateTime utc) const;
	void keep(double cents);
	void add(const Savings& savings);
	void mend();

	double m_cents = 0;
	DateTime m_countedAt; // in UTC
	std::vector<Savings> m_savings;

	FIELDS(Purse, m_cents, m_countedAt, m_savings)
};
