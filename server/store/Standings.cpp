/*
 * Keeps each account's best score per board and its steps per achievement, and ranks the scores.
 * Both kinds of write first pass checkRoom() within the same transaction, so that the count still
 * holds when the row is added.
 */
#include "server/store/Standings.h"

#include "server/Refusal.h"

#include <algorithm>

namespace server {
namespace {
constexpr std::size_t longestId = 40;
constexpr int mostIds = 64;
} // namespace

void Standings::checkRoom(Database::Sql count, const std::string& account, const std::string& id) {
	if (id.empty() || id.size() > longestId) throw Refusal(Refusal::Malformed, "that is no id");
	// The queries count the account's other ids, so one that it has already can still be updated
	// when it has all 64. With 64 others, a new id is refused. count(*) gives a row even for none,
	// so the optional is never empty.
	if (std::stoi(*m_database.text(count, {account, id})) >= mostIds) throw Refusal(Refusal::Forbidden, "too many ids");
}

void Standings::report(const std::string& account, const std::string& board, int score) {
	m_database.together([&] {
		checkRoom("SELECT count(*) FROM scores WHERE account = ? AND board != ?", account, board);
		// An equal or lower score changes nothing, not even the time, and so an early score keeps
		// its place before later equal ones.
		m_database.change("INSERT INTO scores VALUES (?1, ?2, ?3, ?4) "
		                  "ON CONFLICT DO UPDATE SET score = ?3, time = ?4 WHERE ?3 > score",
		                  {account, board, score, m_clock().count()});
	});
}

std::vector<Standings::Place> Standings::places(const std::string& account, const std::string& board) {
	std::vector<Place> places;
	// Both queries must begin with the score, the account and the name, in this order. The name is
	// NULL for an account without a row in users.
	const auto add = [&places](std::int64_t rank, const Database::Row& row) {
		places.push_back({rank, row.integer(0), row.text(1), row.text(2)});
	};
	m_database.forEach("SELECT score, account, d_name FROM scores LEFT JOIN users USING (account) "
	                   "WHERE board = ? ORDER BY score DESC, time LIMIT ?",
	                   {board, placesShown}, [&](const Database::Row& row) { add(std::ssize(places) + 1, row); });
	if (std::ranges::count(places, account, &Place::account) > 0) return places;
	// Numbering a whole board would take long, and everybody else would wait.
	m_database.forEach("SELECT score, account, d_name, "
	                   "(SELECT count(*) FROM scores WHERE board = ?1 AND score > own.score) + "
	                   "(SELECT count(*) FROM scores WHERE board = ?1 AND score = own.score AND time < own.time) "
	                   "FROM scores AS own LEFT JOIN users USING (account) WHERE account = ?2 AND board = ?1",
	                   {board, account}, [&](const Database::Row& row) { add(row.integer(3) + 1, row); });
	return places;
}

void Standings::advance(const std::string& account, const std::map<std::string, int>& steps) {
	// One transaction for all ids: a Refusal for one of them also undoes the steps added before
	// it.
	m_database.together([&] {
		for (const auto& [id, count] : steps) {
			checkRoom("SELECT count(*) FROM achievements WHERE account = ? AND id != ?", account, id);
			// The sum stops at a million: 999990 steps and 20 more give 1000000.
			m_database.change("INSERT INTO achievements VALUES (?1, ?2, min(?3, 1000000)) "
			                  "ON CONFLICT DO UPDATE SET steps = min(steps + ?3, 1000000)",
			                  {account, id, count});
		}
	});
}

std::map<std::string, std::int64_t> Standings::achievements(const std::string& account) {
	std::map<std::string, std::int64_t> steps;
	m_database.forEach("SELECT id, steps FROM achievements WHERE account = ?", {account},
	                   [&steps](const Database::Row& row) { steps[row.text(0)] = row.integer(1); });
	return steps;
}

void Standings::remove(const std::string& account) {
	// Two separate statements; Store::remove() makes them one step by its transaction.
	m_database.change("DELETE FROM scores WHERE account = ?", {account});
	m_database.change("DELETE FROM achievements WHERE account = ?", {account});
}
} // namespace server
