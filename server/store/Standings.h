#pragma once

#include "server/Time.h"
#include "server/store/Database.h"

#include <vector>

namespace server {
// Leaderboards and achievements, as the games report them. Their ids are the game's; an account can have only so many,
// and beyond that a Refusal is raised.
class Standings {
public:
	struct Place {
		std::int64_t rank, score;
		std::string account, name;
	};
	static constexpr int placesShown = 50;

	Standings(Database& database, Clock clock) : m_database(database), m_clock(std::move(clock)) {}

	// Only an account's best score counts; of equal ones, the earlier.
	void report(const std::string& account, const std::string& board, int score);
	// The best places, and the account's own wherever that is.
	std::vector<Place> places(const std::string& account, const std::string& board);

	// Adds steps to achievements, by their ids.
	void advance(const std::string& account, const std::map<std::string, int>& steps);
	std::map<std::string, std::int64_t> achievements(const std::string& account);

	void remove(const std::string& account);

private:
	void checkRoom(Database::Sql count, const std::string& account, const std::string& id);

	Database& m_database;
	const Clock m_clock;
};
} // namespace server
