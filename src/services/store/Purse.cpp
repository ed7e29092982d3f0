/*
 * Works out the purse's content from a stored amount, the moment of that count and the hourly rate
 * in StorePrices. Payments, fills and take-overs first compute what is there now and then go
 * through keep(), which sets amount and moment together; setting one alone would lose growth or
 * count it twice.
 */
#include "services/store/Purse.h"

#include "engine/base/Clock.h"
#include "services/store/StoreAccount.h"
#include "services/store/StorePrices.h"

#include <algorithm>

namespace {
constexpr double aHair = 1e-6; // what was counted in fractions may end just below a whole cent

const StorePrices::PocketMoney& pocketMoney() { return StorePrices::instance().m_pocketMoney; }
} // namespace

Purse& Purse::open() {
	Purse& purse = StoreAccount::current().purse;
	if (purse.m_countedAt > Clock::utcNow()) purse.keep(purse.m_cents);
	return purse;
}

void Purse::begin() {
	if (!hasBegun()) keep(pocketMoney().atFirst * 100);
}

// The cast cuts off fractions: 498.9999999 would count as 498 without the hair, and gives 499 with
// it.
int Purse::cents() const { return static_cast<int>(centsAt(Clock::utcNow()) + aHair); }

DateTime Purse::holdsFrom(int cents) const {
	// With 99 cents kept and 0.5 an hour, 499 cents take (499 - 99) / 50 = 8 hours from the last
	// count.
	const double hours = (cents - m_cents) / (pocketMoney().perHour * 100);
	return (m_countedAt + TimeSpan::fromHours(std::max(hours, 0.0))).toLocal();
}

bool Purse::pay(int cents) {
	if (this->cents() < cents) return false;
	// cents() may have rounded up by a hair, so the difference can fall just below zero.
	keep(std::max(centsAt(Clock::utcNow()) - cents, 0.0));
	return true;
}

void Purse::fill() { keep(pocketMoney().most * 100); }

void Purse::takeOver(const Purse& ofComputer) {
	if (ofComputer.hasBegun()) add({ofComputer.m_countedAt, ofComputer.centsAt(Clock::utcNow())});
}

void Purse::takeSavingsOf(const Purse& other) {
	double left = other.centsAt(Clock::utcNow());
	for (const Savings& savings : other.m_savings) {
		// The moment of counting identifies the savings, so the same money never comes in twice.
		if (std::ranges::count(m_savings, savings.countedAt, &Savings::countedAt) > 0) continue;
		// Spent savings don't return: of 300 and 200 with only 400 left, 300 and 100 come over.
		const double cents = std::min(savings.cents, left);
		left -= cents;
		add({savings.countedAt, cents});
	}
}

double Purse::centsAt(DateTime utc) const {
	const double hours = std::max((utc - m_countedAt).totalHours(), 0.0);
	const double most = pocketMoney().most * 100;
	const double grown = std::min(m_cents + hours * pocketMoney().perHour * 100, most);
	double withSavings = most; // those of several computers may be more than a purse grows to
	for (const Savings& savings : m_savings) withSavings += savings.cents;
	// Growth stops at the limit, but savings above it stay. With a limit of 2000, 2500 kept and
	// savings of 800, grown is 2000 and the result 2500; 5000 kept would be cut to 2800.
	return std::max(grown, std::min(m_cents, withSavings));
}

void Purse::keep(double cents) {
	m_cents = cents;
	m_countedAt = Clock::utcNow();
}

void Purse::add(const Savings& savings) {
	keep((hasBegun() ? centsAt(Clock::utcNow()) : 0) + savings.cents);
	m_savings.push_back(savings);
}

void Purse::mend() { Mend::within(m_cents, 0, Mend::mostCounted); }

void Purse::Savings::mend() { Mend::within(cents, 0, Mend::mostCounted); }
