#pragma once

#include <chrono>
#include <condition_variable>
#include <map>
#include <mutex>
#include <thread>

namespace server {
// Hangs up on visitors who are too slow. The library does so only with silent ones, so whoever sends or takes a byte
// now and then would keep a connection for ever.
class Patience {
public:
	explicit Patience(std::chrono::seconds usual) : m_usual(usual) {}

	// Waits for the visitor on this socket from now on.
	void begin(int socket);
	// Somewhat longer, for bytes that have come or have to go.
	void extend(int socket, std::size_t bytes);
	// As long as it likes. Due before the socket is closed, as another visitor's may then get its number.
	void end(int socket);

private:
	using Clock = std::chrono::steady_clock;
	void watch(const std::stop_token& stop);

	const std::chrono::seconds m_usual;
	std::mutex m_mutex;
	std::condition_variable_any m_stopped;
	std::map<int, Clock::time_point> m_ends;
	std::jthread m_watch{[this](const std::stop_token& stop) { watch(stop); }};
};
} // namespace server
