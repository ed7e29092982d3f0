/*
 * Finds the accounts that a text may mean, and gathers for each what helps to tell it from others.
 * `accountsFitting` collects ids from the accounts, the avatars and the chat in a set, so that one
 * who fits in several ways appears once. `find` then reads names and messages by these ids and
 * sorts the people.
 */
#include "serve/People.h"

#include "serve/Look.h"

#include <algorithm>
#include <set>
#include <tuple>

namespace {
std::set<std::string> accountsFitting(const std::string& text, server::Database& database) {
	const Look sought(text);
	std::set<std::string> accounts;
	database.forEach("SELECT id, name FROM accounts", {}, [&](const server::Database::Row& row) {
		// An id has to be exact, while a name only needs to look the same.
		if (row.text(0) == text || sought.isLike(Look(row.text(1)))) accounts.insert(row.text(0));
	});
	// Everybody is "Captain" at first. Of those who say nothing, only the best can be seen, on the leaderboard.
	int places = 20;
	// Highest levels come first, and only those who fit use up a place.
	database.forEach("SELECT account, d_name FROM users ORDER BY lvl DESC", {}, [&](const server::Database::Row& row) {
		if (places > 0 && sought.isLike(Look(row.text(1)))) {
			accounts.insert(row.text(0));
			--places;
		}
	});
	database.forEach("SELECT account, d_name, msg FROM chat", {}, [&](const server::Database::Row& row) {
		if (sought.isLike(Look(row.text(1))) || Look(row.text(2)).holds(sought)) accounts.insert(row.text(0));
	});
	return accounts;
}
} // namespace

std::vector<People::Person> People::find(const std::string& text, server::Database& database) {
	std::vector<Person> people;
	for (const std::string& account : accountsFitting(text, database)) {
		// The LEFT JOIN keeps an account that has no row in `users`.
		database.forEach("SELECT name, d_name, lvl FROM accounts LEFT JOIN users ON account = id WHERE id = ?",
		                 {account}, [&](const server::Database::Row& row) {
			                 people.push_back({account, row.text(0), row.text(1), row.integer(2), {}});
		                 });
	}
	for (Person& person : people) {
		// Oldest first, so that `back()` in the sort below is the latest message.
		database.forEach("SELECT time, d_name, msg FROM chat WHERE account = ? ORDER BY time", {person.account},
		                 [&person](const server::Database::Row& row) {
			                 person.said.push_back({server::Time(row.integer(0)), row.text(1), row.text(2)});
		                 });
	}
	std::ranges::sort(people, {}, [](const Person& person) {
		// Last messages at 500 and 900 give -500 and -900, so the later speaker comes first. The
		// silent get 0 and follow, by account name.
		return std::tuple(person.said.empty() ? server::Time() : -person.said.back().time, person.accountName);
	});
	return people;
}
