#pragma once

#include "server/Time.h"
#include "server/store/Database.h"
#include "server/store/Secrets.h"

namespace server {
// Who may play, and the tokens by which they show it. An account is known by a random id. What is wrong raises a
// Refusal.
class Accounts {
public:
	enum class Token {
		Session,  // of the game's services, until three months after its last use
		AuthCode, // is traded for an id token, once and within minutes
		Id        // for uploads and the chat, for an hour
	};

	Accounts(Database& database, Clock clock) : m_database(database), m_clock(std::move(clock)) {}

	// Of a new account's password, if both are fit for one. It takes long.
	static std::string hashFor(const std::string& name, const std::string& password, Effort effort = Effort::ForPeople);

	// Gives the account's id.
	std::string create(const std::string& name, const std::string& passwordHash);
	// The token of a new session.
	std::string signIn(const std::string& name, const std::string& password);
	// For the server's keeper: makes the account where there is none, and ends its tokens where there is. Gives its id.
	std::string setPassword(const std::string& name, const std::string& password, Effort effort);
	bool hasPassword(const std::string& name, const std::string& password);
	void remove(const std::string& account);
	std::optional<std::string> find(const std::string& name);
	// Empty for an account that was removed.
	std::string nameOf(const std::string& account);

	std::string issue(Token kind, const std::string& account);
	// The account that it was issued to.
	std::string holderOf(Token kind, const std::string& token);

private:
	void prolong(const std::string& session, Time end);

	Database& m_database;
	const Clock m_clock;
};
} // namespace server
