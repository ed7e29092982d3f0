#include "server/store/Standings.h"

#include "server/Refusal.h"

namespace server {
namespace {
constexpr std::size_t longestId = 40;
constexpr int mostIds = 64;
} // namespace

void Standings::checkRoom(Database::Sql count, const std::string& account, const std::string& id) {
	if (id.empty() || id.size() > longestId) throw Refusal(Refusal::Malformed, "that is no id");
	if (std::stoi(*m_database.text(count, {account, id})) >= mostIds) throw Refusal(Refusal::Forbidden, "too many ids");
}

void Standings::report(const std::string& account, const std::string& board, int score) {
	m_database.together([&] {
		checkRoom("SELECT count(*) FROM scores WHERE account = ? AND board != ?", account, board);
		m_database.change("INSERT INTO scores VALUES (?1, ?2, ?3, ?4) "
		                  "ON CONFLICT DO UPDATE SET score = ?3, time = ?4 WHERE ?3 > score",
		                  {account, board, score, m_clock().count()});
	});
}

std::vector<Standings::Place> Standings::places(const std::string& account, const std::string& board) {
	std::vector<Place> places;
	m_database.forEach("SELECT rank, score, account, d_name FROM (SELECT row_number() OVER (ORDER BY score DESC, time) "
	                   "AS rank, score, account FROM scores WHERE board = ?) LEFT JOIN users USING (account) "
	                   "WHERE rank <= ? OR account = ? ORDER BY rank",
	                   {board, placesShown, account}, [&places](const Database::Row& row) {
		                   places.push_back({row.integer(0), row.integer(1), row.text(2), row.text(3)});
	                   });
	return places;
}

void Standings::advance(const std::string& account, const std::map<std::string, int>& steps) {
	m_database.together([&] {
		for (const auto& [id, count] : steps) {
			checkRoom("SELECT count(*) FROM achievements WHERE account = ? AND id != ?", account, id);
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
} // namespace server
