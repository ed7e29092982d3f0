#pragma once

#include "server/Time.h"
#include "server/store/Database.h"

#include <vector>

// Players, as the keeper can tell them apart.
namespace People {
struct Person {
	struct Line {
		server::Time time;
		std::string name, text; // the avatar may have had another name then
	};
	std::string account, accountName, avatar;
	std::int64_t level;
	std::vector<Line> said;
};

// All whom this may mean: an account's name or id, an avatar's name, then or now, or words of a message, and what only
// looks the same. Whoever spoke last comes first.
std::vector<Person> find(const std::string& text, server::Database& database);
} // namespace People
