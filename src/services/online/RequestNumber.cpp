/*
 * Makes random numbers for requests and keeps one for each kind in the preferences, from its first
 * use until markDone removes it.
 */
#include "services/online/RequestNumber.h"

#include "engine/data/Preferences.h"

#include <cstdio>
#include <random>

std::string RequestNumber::next() {
	std::random_device chance; // the game's own could be guessed
	// Four values of eight hex digits and the closing zero: 4 * 8 + 1 = 33.
	char number[33];
	std::snprintf(number, sizeof number, "%08x%08x%08x%08x", chance(), chance(), chance(), chance());
	return number;
}

RequestNumber::RequestNumber(std::string kind) : m_key("RequestNumber " + std::move(kind)) {
	m_text = Preferences::instance().text(m_key);
	if (!m_text.empty()) return;
	m_text = next();
	markOpen();
	Preferences::instance().flush(); // the server carries the request out for good
}

void RequestNumber::markDone() const { Preferences::instance().remove(m_key); }

void RequestNumber::markOpen() const { Preferences::instance().set(m_key, m_text); }
