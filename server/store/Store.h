#pragma once

#include "server/store/Accounts.h"
#include "server/store/Answers.h"
#include "server/store/Chat.h"
#include "server/store/Saves.h"
#include "server/store/Standings.h"
#include "server/store/SupportCases.h"

namespace server {
// All that a server keeps, in one file of its folder.
struct Store {
	explicit Store(const std::filesystem::path& folder, Clock clock = systemTime)
	    : clock(std::move(clock)), database(fileIn(folder)) {}
	static std::filesystem::path fileIn(const std::filesystem::path& folder) { return folder / "server.sqlite"; }

	// The account, with all that is kept of it.
	void remove(const std::string& account) {
		database.together([&] {
			accounts.remove(account);
			saves.remove(account);
			chat.remove(account);
			standings.remove(account);
			support.remove(account);
		});
	}

	const Clock clock;
	Database database;
	Accounts accounts{database, clock};
	Answers answers{database, clock};
	Saves saves{database};
	Chat chat{database, clock};
	Standings standings{database, clock};
	SupportCases support{database, clock};
};
} // namespace server
