#include "services/store/Purse.h"

#include "engine/base/Clock.h"
#include "engine/data/Preferences.h"
#include "services/store/StorePrices.h"

#include <algorithm>

namespace {
constexpr const char* purseKey = "storePurse";
constexpr double aHair = 1e-6; // what was counted in fractions may end just below a whole cent

const StorePrices::PocketMoney& pocketMoney() { return StorePrices::instance().m_pocketMoney; }
} // namespace

Purse Purse::open() {
	Purse purse;
	const std::string text = Preferences::instance().text(purseKey);
	try {
		if (!text.empty()) readDocument(text, purse);
	} catch (const JsonError& error) {
		Log::error("The store's purse can't be read, and starts anew: ", error.what());
		purse = {};
	}
	if (purse.m_countedAt == DateTime::min()) purse.keep(pocketMoney().atFirst * 100);
	if (purse.m_countedAt > Clock::utcNow()) purse.keep(purse.m_cents);
	return purse;
}

int Purse::cents() const { return static_cast<int>(centsAt(Clock::utcNow()) + aHair); }

DateTime Purse::holdsFrom(int cents) const {
	const double hours = (cents - m_cents) / (pocketMoney().perHour * 100);
	return (m_countedAt + TimeSpan::fromHours(std::max(hours, 0.0))).toLocal();
}

bool Purse::pay(int cents) {
	if (this->cents() < cents) return false;
	keep(std::max(centsAt(Clock::utcNow()) - cents, 0.0));
	return true;
}

void Purse::fill() { keep(pocketMoney().most * 100); }

double Purse::centsAt(DateTime utc) const {
	const double hours = (utc - m_countedAt).totalHours();
	return std::min(m_cents + hours * pocketMoney().perHour * 100, pocketMoney().most * 100);
}

void Purse::keep(double cents) {
	m_cents = cents;
	m_countedAt = Clock::utcNow();
	JsonWriter writer;
	writeValue(writer, *this);
	Preferences::instance().set(purseKey, writer.text());
}

void Purse::mend() { Mend::within(m_cents, 0, Mend::mostCounted); }
