#pragma once

#include "server/Time.h"
#include "server/store/Database.h"

namespace server {
// The repairs that the server's keeper has prepared, each behind a code that a player types into the support console.
// A code ends after a month.
class SupportCases {
public:
	enum class Use { Once, ByEveryone };

	SupportCases(Database& database, Clock clock) : m_database(database), m_clock(std::move(clock)) {}

	// Gives the code, whose ending tells the game the kind: "time", "redeem", "save" or "passReset". The text is a list
	// of grants, a saved game or the name of an event's pass. Another kind raises a Refusal.
	std::string make(const std::string& kind, const std::string& text, Use use);
	// The saved game that a player has sent along with the code.
	std::optional<std::string> sentSave(const std::string& code);

	// Whether there is such a case for everyone.
	bool isShared(const std::string& code);
	// False when this account has had it already.
	bool takeShared(const std::string& code, const std::string& account);
	// Uses up a case for one player, who may have no account. False when there is none, or not any more.
	bool take(const std::string& code, const std::string& account);
	// Of a case in whatever state.
	std::optional<std::string> textOf(const std::string& code);
	// False for a code that gave nobody a case, and for one that has another saved game already.
	bool attachSave(const std::string& code, std::string_view document);

	// What the account has taken and sent. Of a case for everyone, the saved game may be another player's.
	void remove(const std::string& account);

private:
	enum State { Waiting, Taken, Shared };

	Database& m_database;
	const Clock m_clock;
};
} // namespace server
