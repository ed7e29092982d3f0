// How many uploads the server takes, beside what its disk allows.

#include "bench/Comparison.h"
#include "core/Player.h"
#include "engine/assets/Assets.h"
#include "engine/application/HttpRequest.h"
#include "server/Server.h"

#include <cstdio>
#include <stdexcept>

namespace {
constexpr int clients = 50, uploadsOfEach = 4;
constexpr double secondsBetweenUploads = 122;

std::string lateGame() {
	if (!Assets::bundle("resources")) Assets::openBuiltIn();
	std::string heroes;
	for (int id = 0; id < 504; ++id) {
		heroes +=
		    joined(id ? "," : "", R"({"name": "Mildred", "catTypeID": "knight_rare", "_level": 40, "id": )", id, "}");
	}
	Player::Load(joined(R"({"cats": {"catCollection": [)", heroes, "]}}"));
	return Player::instance().getSave();
}

// SQLite spares itself the pages that stay the same, so each upload is shifted against the one before it.
using Documents = std::array<std::string, 2>;

// Each round sends one upload for every token before waiting for any, so 50 are under way at once.
// The next round starts only when all are done, so no game has two uploads pending.
void uploadFromAll(int port, const std::vector<std::string>& tokens, const Documents& documents) {
	for (int i = 0; i < uploadsOfEach; ++i) {
		std::vector<HttpRequest> uploads;
		for (const std::string& token : tokens) {
			const std::string address = joined("http://127.0.0.1:", port, "/tarnwick/upload");
			// Four uploads alternate between the two documents and end on the second, so the next
			// run, which starts with the first, doesn't repeat one either. An odd number of
			// uploads would break this.
			HttpRequest& upload = uploads.emplace_back(HttpRequest::post(address, documents[i % 2]));
			upload.setHeader("Authorization", "Bearer " + token);
			upload.send();
		}
		for (HttpRequest& upload : uploads) {
			while (!upload.isDone()) std::this_thread::yield();
			// A failed upload ends the benchmark, since counting it would make the server look
			// faster.
			if (!upload.succeeded()) throw std::runtime_error(upload.error());
		}
	}
}

void writeAllRows(server::Database& database, const Documents& documents) {
	for (int row = 0; row < clients * uploadsOfEach; ++row) {
		// Follows the order of the uploads: all clients get one document, then all get the other.
		// Row 120 belongs to client 20 and has 120 / 50 % 2 = 0, the first document. Rows that
		// exist already are overwritten, so later runs don't make the table grow.
		database.change("INSERT INTO uploads VALUES (?1, 1, 0, 0, ?2) ON CONFLICT DO UPDATE SET document = ?2",
		                {joined(row % clients), documents[row / clients % 2]});
	}
}

void benchLeaderboard(server::Store& store, const std::string& document) {
	constexpr int players = 70'000; // more than can upload their games in time
	// The recursion counts from 1 up to the number of players in a single statement. Values repeat
	// every 200 ids, so 350 players share each one and the standings have many ties.
	store.database.change(
	    "INSERT INTO scores WITH RECURSIVE player(id) AS (SELECT 1 UNION ALL SELECT id + 1 FROM player "
	    "WHERE id < ?) SELECT id, 'level', id % 200, id FROM player",
	    {players});
	compare(
	    joined("a look at the leaderboard of ", players, " players"),
	    [&] { store.standings.places(joined(players / 2), "level"); }, "keeping one game",
	    [&] { store.saves.writeSlot("1", document, 0, ""); });
}
} // namespace

void benchServer() {
	// Lies beside the executable, wherever the benchmark was started from.
	const auto folder = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "bench-server";
	// A run that was broken off may have left its databases here.
	std::filesystem::remove_all(folder);
	const std::string document = lateGame();
	const Documents documents{document, " " + document};
	{
		server::Server server({.folder = folder / "ours"});
		server::Store alone(folder / "alone");
		std::vector<std::string> tokens;
		server::Accounts& accounts = server.store().accounts;
		for (int i = 0; i < clients; ++i)
			tokens.push_back(accounts.issue(server::Accounts::Token::Id, accounts.create(joined("player", i), "")));

		const auto ours = [&] { uploadFromAll(server.port(), tokens, documents); };
		compare(joined("uploads of ", document.size() / 1000, " KB from ", clients, " games at once"), ours,
		        "SQLite alone writing the same rows as durably", [&] { writeAllRows(alone.database, documents); });
		// The usual time is in milliseconds. If 200 uploads took 500 ms, that would be 400 a
		// second, enough for 400 * 122 = 48,800 players.
		const double aSecond = clients * uploadsOfEach / (usualTime(ours, 5) / 1000);
		std::printf("%.0f uploads a second: enough for %.0f players\n", aSecond, aSecond * secondsBetweenUploads);
		benchLeaderboard(alone, document);
	}
	// The block above has ended, so the server and the other store are destroyed before their
	// files are removed.
	std::filesystem::remove_all(folder);
}
