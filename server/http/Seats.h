#pragma once

#include <mutex>
#include <set>
#include <string>

namespace server {
// Lets one sender have only so many connections served at once, so that nobody can keep all threads waiting. This
// computer itself has no limit: it may be passing on the calls of many.
class Seats {
public:
	explicit Seats(std::size_t ofOneSender) : m_ofOneSender(ofOneSender) {}

	// False when the sender has too many. One that was taken must be left.
	bool take(const std::string& sender);
	void leave(const std::string& sender);

private:
	const std::size_t m_ofOneSender;
	std::mutex m_mutex;
	std::multiset<std::string> m_seated;
};
} // namespace server
