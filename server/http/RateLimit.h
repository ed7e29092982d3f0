#pragma once

#include "server/Time.h"

#include <map>
#include <mutex>
#include <string>

namespace server {
// Lets everyone do a thing so many times within a span that begins with their first time.
class RateLimit {
public:
	RateLimit(int times, Time span) : m_times(times), m_span(span) {}

	// Raises a Refusal when this is once too often.
	void count(const std::string& who, Time now);

private:
	struct Count {
		Time ends;
		int times = 0;
	};

	const int m_times;
	const Time m_span;
	std::mutex m_mutex;
	std::map<std::string, Count> m_counts;
	Time m_nextTidying{};
};
} // namespace server
