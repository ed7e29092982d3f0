#pragma once

#include "server/store/Accounts.h"
#include "server/store/Chat.h"
#include "server/store/Saves.h"
#include "server/store/Standings.h"
#include "server/store/SupportCases.h"

namespace server {
// All that a server keeps, in one file of its folder.
struct Store {
	explicit Store(const std::filesystem::path& folder, Clock clock = systemTime)
	    : clock(std::move(clock)), database(folder / "server.sqlite") {}

	const Clock clock;
	Database database;
	Accounts accounts{database, clock};
	Saves saves{database};
	Chat chat{database, clock};
	Standings standings{database, clock};
	SupportCases support{database, clock};
};
} // namespace server
