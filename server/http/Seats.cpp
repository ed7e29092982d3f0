/*
 * Counts each sender's connections as equal entries in a multiset.
 */
#include "server/http/Seats.h"

namespace server {
bool Seats::take(const std::string& sender) {
	const std::lock_guard lock(m_mutex);
	const bool isThisComputer = sender == "127.0.0.1" || sender == "::1";
	if (!isThisComputer && m_seated.count(sender) >= m_ofOneSender) return false;
	m_seated.insert(sender);
	return true;
}

void Seats::leave(const std::string& sender) {
	const std::lock_guard lock(m_mutex);
	// Erases a single entry through its iterator; by value, all seats of this sender would go at
	// once.
	m_seated.erase(m_seated.find(sender));
}
} // namespace server
