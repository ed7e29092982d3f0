#pragma once

#include "server/Time.h"
#include "server/store/Database.h"

namespace server {
// What came of requests that may be carried out only once. Whoever lost the answer on the way sends the same request
// again, and gets it then.
class Answers {
public:
	Answers(Database& database, Clock clock) : m_database(database), m_clock(std::move(clock)) {}

	// Does the work, unless that was done for this request before, and gives what came of it: that is remembered for a
	// time, unless it is nothing. No other thread comes between, so the work must be short.
	std::string once(const std::string& request, Time memory, const std::function<std::string()>& work);

private:
	Database& m_database;
	const Clock m_clock;
};
} // namespace server
