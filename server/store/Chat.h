#pragma once

#include "server/Time.h"
#include "server/store/Database.h"

#include <vector>

namespace server {
// What players tell each other, in one room for each language, and who they are there. What doesn't fit raises a
// Refusal.
class Chat {
public:
	struct Message {
		std::string key; // its time in UTC, "2027-03-05T14-07-09_250", which no other one in its room has
		std::string account, name, text;
	};
	static constexpr int messagesKept = 100;       // in each room
	static constexpr int messagesOfOneSender = 20; // so that nobody fills a room alone

	Chat(Database& database, Clock clock) : m_database(database), m_clock(std::move(clock)) {}

	void introduce(const std::string& account, const std::string& language, const std::string& name, int level);
	// Of somebody who plays another one's garrison, only the language counts.
	void enter(const std::string& account, const std::string& language);
	// In the room of the language that came last.
	void say(const std::string& account, const std::string& text);
	// The oldest first.
	std::vector<Message> messages(const std::string& language);

	void remove(const std::string& account);

private:
	Database& m_database;
	const Clock m_clock;
};
} // namespace server
