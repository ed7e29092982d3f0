#include "services/online/RequestNumber.h"

#include "engine/data/Preferences.h"
#include "server/store/Secrets.h"

std::string RequestNumber::next() { return server::randomText(26); }

RequestNumber::RequestNumber(std::string kind) : m_key("RequestNumber " + std::move(kind)) {
	m_text = Preferences::instance().text(m_key);
	if (!m_text.empty()) return;
	m_text = next();
	markOpen();
	Preferences::instance().keep();
}

void RequestNumber::markDone() const { Preferences::instance().remove(m_key); }

void RequestNumber::markOpen() const { Preferences::instance().set(m_key, m_text); }
