/*
 * Keeps a deadline for each socket, while a thread of its own looks once a second and shuts down
 * those past theirs.
 */
#include "server/http/Patience.h"

#include <sys/socket.h>

namespace server {
namespace {
constexpr std::size_t slowestBytesASecond = 20'000;
}

void Patience::begin(int socket) {
	const std::lock_guard lock(m_mutex);
	m_ends[socket] = Clock::now() + m_usual;
}

void Patience::extend(int socket, std::size_t bytes) {
	const std::lock_guard lock(m_mutex);
	// 40,000 bytes add two seconds. begin has to come first, as a missing entry would start from
	// the clock's zero.
	m_ends[socket] += std::chrono::microseconds(1'000'000 * bytes / slowestBytesASecond);
}

void Patience::end(int socket) {
	const std::lock_guard lock(m_mutex);
	m_ends.erase(socket);
}

void Patience::watch(const std::stop_token& stop) {
	std::unique_lock lock(m_mutex);
	while (!m_stopped.wait_for(lock, stop, std::chrono::seconds(1), [&] { return stop.stop_requested(); })) {
		for (const auto& [socket, end] : m_ends) {
			// This leaves the descriptor open, so its number stays taken until the owner closes
			// it.
			if (end < Clock::now()) shutdown(socket, SHUT_RDWR);
		}
	}
}
} // namespace server
