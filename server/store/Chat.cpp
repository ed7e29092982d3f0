/*
 * Keeps a row for each account with its language, shown name and level, and the messages of each
 * language's room. say copies room and name from that row, so enter or introduce has to come
 * first, and a later change of name leaves older messages as they were. It also trims the room
 * after each message, so that messages only has to read in order.
 */
#include "server/store/Chat.h"

#include "server/Letters.h"
#include "server/Refusal.h"

#include <algorithm>
#include <ctime>

namespace server {
namespace {
constexpr std::string_view languages[] = {"ENG",  "RUS",  "GER", "FRA", "SPA", "BRPT", "POL",
                                          "TCHN", "SCHN", "ITA", "SWE", "FIN", "JPN"};
constexpr std::size_t longestName = 32, longestMessage = 200; // in characters

void checkLanguage(const std::string& language) {
	if (std::ranges::count(languages, language) == 0) throw Refusal(Refusal::Malformed, "there is no such language");
}

std::string keyFor(std::int64_t milliseconds) {
	const std::time_t seconds = milliseconds / 1000;
	std::tm parts{};
	char text[32];
	std::strftime(text, sizeof text, "%Y-%m-%dT%H-%M-%S_", gmtime_r(&seconds, &parts));
	// Adding 1000 and dropping the first digit keeps leading zeros: 7 becomes 1007 and then "007".
	// With a fixed width, keys sort as text in order of time.
	return text + std::to_string(1000 + milliseconds % 1000).substr(1);
}
} // namespace

void Chat::enter(const std::string& account, const std::string& language) {
	checkLanguage(language);
	// A newcomer gets the account's name and level 1, while a row that exists changes only its
	// language. For an unknown account the SELECT is empty and nothing is written.
	m_database.change("INSERT INTO users SELECT id, ?2, name, 1 FROM accounts WHERE id = ?1 "
	                  "ON CONFLICT (account) DO UPDATE SET lang = ?2",
	                  {account, language});
}

void Chat::introduce(const std::string& account, const std::string& language, const std::string& name, int level) {
	checkLanguage(language);
	if (!isLine(name, longestName)) throw Refusal(Refusal::Malformed, "that is no name");
	m_database.change("REPLACE INTO users VALUES (?, ?, ?, ?)", {account, language, name, level});
}

void Chat::say(const std::string& account, const std::string& text) {
	if (!isLine(text, longestMessage)) throw Refusal(Refusal::Malformed, "a message is one line of 1 to 200 letters");
	m_database.together([&] {
		const auto room = m_database.text("SELECT lang FROM users WHERE account = ?", {account});
		if (!room) throw Refusal(Refusal::Forbidden, "say who you are first");
		// The time is at least one more than the room's latest, which keeps it unique and rising
		// even if the clock stands still or goes back. Three messages at 5000 get 5000, 5001 and
		// 5002.
		m_database.change(
		    "INSERT INTO chat SELECT ?1, max(?2, (SELECT ifnull(max(time), 0) + 1 FROM chat WHERE lang = ?1)), "
		    "account, d_name, ?3 FROM users WHERE account = ?4",
		    {*room, m_clock().count(), text, account});
		// OFFSET 20 finds the sender's 21st newest message, and it goes with all older ones. With
		// 20 or fewer the subquery gives NULL, and the comparison matches no row. The next
		// statement does the same for the whole room.
		m_database.change("DELETE FROM chat WHERE lang = ?1 AND account = ?2 AND time <= (SELECT time FROM chat "
		                  "WHERE lang = ?1 AND account = ?2 ORDER BY time DESC LIMIT 1 OFFSET ?3)",
		                  {*room, account, messagesOfOneSender});
		m_database.change("DELETE FROM chat WHERE lang = ?1 AND time <= "
		                  "(SELECT time FROM chat WHERE lang = ?1 ORDER BY time DESC LIMIT 1 OFFSET ?2)",
		                  {*room, messagesKept});
	});
}

std::vector<Chat::Message> Chat::messages(const std::string& language) {
	std::vector<Message> messages;
	m_database.forEach("SELECT time, account, d_name, msg FROM chat WHERE lang = ? ORDER BY time", {language},
	                   [&messages](const Database::Row& row) {
		                   messages.push_back({keyFor(row.integer(0)), row.text(1), row.text(2), row.text(3)});
	                   });
	return messages;
}

void Chat::remove(const std::string& account) {
	m_database.change("DELETE FROM users WHERE account = ?", {account});
	m_database.change("DELETE FROM chat WHERE account = ?", {account});
}
} // namespace server
