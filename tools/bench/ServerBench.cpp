// How many uploads the server takes, beside what its disk allows.

#include "bench/Comparison.h"
#include "core/Player.h"
#include "server/Server.h"

#include <httplib.h>

#include <cstdio>

namespace {
constexpr int clients = 50, uploadsOfEach = 4;
constexpr double secondsBetweenUploads = 122;

std::string lateGame() {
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

void uploadFromAll(int port, const std::vector<std::string>& tokens, const Documents& documents) {
	std::vector<std::jthread> games;
	for (const std::string& token : tokens) {
		games.emplace_back([&] {
			httplib::Client client("127.0.0.1", port);
			client.set_bearer_token_auth(token);
			for (int i = 0; i < uploadsOfEach; ++i) {
				const auto answer = client.Post("/tarnwick/upload", documents[i % 2], "application/json");
				if (!answer || answer->status != 200) std::abort();
			}
		});
	}
}

void writeAllRows(server::Database& database, const Documents& documents) {
	for (int row = 0; row < clients * uploadsOfEach; ++row) {
		database.change("INSERT INTO uploads VALUES (?1, 1, 0, 0, ?2) ON CONFLICT DO UPDATE SET document = ?2",
		                {joined(row % clients), documents[row / clients % 2]});
	}
}
} // namespace

void benchServer() {
	const auto folder = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "bench-server";
	std::filesystem::remove_all(folder);
	const std::string document = lateGame();
	const Documents documents{document, " " + document};
	{
		server::Server server({.folder = folder / "ours"});
		server::Store alone(folder / "alone");
		std::vector<std::string> tokens;
		for (int i = 0; i < clients; ++i)
			tokens.push_back(server.store().accounts.issue(server::Accounts::Token::Id, joined(i)));

		const auto ours = [&] { uploadFromAll(server.port(), tokens, documents); };
		compare(joined("uploads of ", document.size() / 1000, " KB from ", clients, " games at once"), ours,
		        "SQLite alone writing the same rows as durably", [&] { writeAllRows(alone.database, documents); });
		const double aSecond = clients * uploadsOfEach / (usualTime(ours, 5) / 1000);
		std::printf("%.0f uploads a second: enough for %.0f players\n", aSecond, aSecond * secondsBetweenUploads);
	}
	std::filesystem::remove_all(folder);
}
