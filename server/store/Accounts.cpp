/*
 * Keeps accounts under random ids, and the tokens that lead back to them. hashFor does the slow
 * hashing without the database, so that create only has to insert the result. signIn checks a
 * password and issues a session, and holderOf later turns a token of the expected kind back into
 * its account or refuses it. The table holds only digests of tokens, so the text that issue
 * returns can't be had from there again. A new password or a removal also deletes the account's
 * tokens and the remembered answers that consist of its id.
 */
#include "server/store/Accounts.h"

#include "server/Letters.h"
#include "server/Refusal.h"

#include <algorithm>
#include <iostream>

namespace server {
namespace {
constexpr int idLength = 20, tokenLength = 52;

Time lifeOf(Accounts::Token kind) {
	if (kind == Accounts::Token::Session) return std::chrono::days(90);
	return kind == Accounts::Token::Id ? std::chrono::minutes(60) : std::chrono::minutes(5);
}

void checkNewAccount(const std::string& name, const std::string& password) {
	// isalnum is defined only for values of an unsigned char, and might accept more than ASCII in
	// some locales, hence the type and the bound.
	const auto fitsName = [](unsigned char sign) { return sign < 128 && (std::isalnum(sign) || sign == '_'); };
	if (name.size() < 3 || name.size() > 20 || !std::ranges::all_of(name, fitsName)) {
		throw Refusal(Refusal::Malformed, "a name has 3 to 20 letters, digits or underscores");
	}
	if (countLetters(password) < 8) throw Refusal(Refusal::Malformed, "a password has at least 8 characters");
}
} // namespace

std::string Accounts::hashFor(const std::string& name, const std::string& password, Effort effort) {
	checkNewAccount(name, password);
	return hashPassword(password, effort);
}

std::string Accounts::create(const std::string& name, const std::string& passwordHash) {
	std::string id = randomText(idLength);
	// A name that exists makes the insert do nothing instead of failing, and the count of 0 rows
	// tells so. No separate look beforehand is needed, between which and the insert another could
	// take the name.
	if (m_database.change("INSERT OR IGNORE INTO accounts VALUES (?, ?, ?)", {id, name, passwordHash}) == 0) {
		throw Refusal(Refusal::Taken, "that name is taken");
	}
	return id;
}

std::string Accounts::signIn(const std::string& name, const std::string& password) {
	std::string id, hash;
	m_database.forEach("SELECT id, password_hash FROM accounts WHERE name = ?", {name}, [&](const Database::Row& row) {
		id = row.text(0);
		hash = row.text(1);
	});
	const auto require = [](bool fits) {
		if (!fits) throw Refusal(Refusal::Unknown, "name and password don't fit");
	};
	// An unknown name leaves the id empty and gets the same words as a wrong password. The slow
	// check stays outside the block below, where it would hold up others.
	require(!id.empty() && fitsHash(password, hash));
	std::string token;
	// The second look at the hash and the new token belong together: a password set between them
	// would delete the old tokens and miss this one. issue opens such a block again within this
	// one.
	m_database.together([&] {
		// That took a while, in which the keeper may have given the account another password.
		require(hash == m_database.text("SELECT password_hash FROM accounts WHERE id = ?", {id}));
		token = issue(Token::Session, id);
	});
	return token;
}

std::string Accounts::setPassword(const std::string& name, const std::string& password, Effort effort) {
	const std::string hash = hashFor(name, password, effort);
	std::string id;
	m_database.together([&] {
		// The random id counts only for a new account; on a conflict the row keeps its own, and
		// RETURNING gives that one. Both ways return a row, so the result can be dereferenced.
		id = *m_database.text("INSERT INTO accounts VALUES (?1, ?2, ?3) "
		                      "ON CONFLICT (name) DO UPDATE SET password_hash = ?3 RETURNING id",
		                      {randomText(idLength), name, hash});
		m_database.change("DELETE FROM tokens WHERE account = ?", {id});
		m_database.change("DELETE FROM answers WHERE answer = ?", {id}); // to whoever made it with the old password
	});
	return id;
}

bool Accounts::hasPassword(const std::string& name, const std::string& password) {
	const auto hash = m_database.text("SELECT password_hash FROM accounts WHERE name = ?", {name});
	return hash && fitsHash(password, *hash);
}

void Accounts::remove(const std::string& account) {
	m_database.change("DELETE FROM accounts WHERE id = ?", {account});
	m_database.change("DELETE FROM tokens WHERE account = ?", {account});
	m_database.change("DELETE FROM answers WHERE answer = ?", {account});
}

std::optional<std::string> Accounts::find(const std::string& name) {
	return m_database.text("SELECT id FROM accounts WHERE name = ?", {name});
}

std::string Accounts::nameOf(const std::string& account) {
	return m_database.text("SELECT name FROM accounts WHERE id = ?", {account}).value_or("");
}

std::string Accounts::issue(Token kind, const std::string& account) {
	std::string token = randomText(tokenLength);
	const Time now = m_clock();
	m_database.together([&] {
		// Clears out expired tokens of all accounts, so the table doesn't grow with those that
		// nobody presents again.
		m_database.change("DELETE FROM tokens WHERE expires <= ?", {now.count()});
		m_database.change("INSERT INTO tokens VALUES (?, ?, ?, ?)",
		                  {digestOf(token), static_cast<int>(kind), account, (now + lifeOf(kind)).count()});
	});
	return token;
}

std::string Accounts::holderOf(Token kind, const std::string& token) {
	constexpr Database::Sql look = "SELECT account, expires FROM tokens WHERE digest = ? AND kind = ? AND expires > ?";
	constexpr Database::Sql take =
	    "DELETE FROM tokens WHERE digest = ? AND kind = ? AND expires > ? RETURNING account, expires";
	const std::string digest = digestOf(token);
	const Time now = m_clock();
	std::string account;
	Time ends{};
	// A code is deleted by the same statement that finds it, so of two callers with the same code
	// only one gets the account. The kind must match too: a session's token is not accepted as an
	// id token.
	m_database.forEach(kind == Token::AuthCode ? take : look, {digest, static_cast<int>(kind), now.count()},
	                   [&](const Database::Row& row) {
		                   account = row.text(0);
		                   ends = Time(row.integer(1));
	                   });
	if (account.empty()) throw Refusal(Refusal::Unknown, "sign in first");
	const Time next = now + lifeOf(kind);
	// Writes at most about once a day for a session. Used 12 hours after it was issued, it has
	// 89.5 of its 90 days left and stays as it is; after 25 hours it has less than 89 and gets the
	// full 90 again.
	if (kind == Token::Session && ends < next - std::chrono::days(1))
		prolong(digest, next); // each time would cost much
	return account;
}

void Accounts::prolong(const std::string& session, Time end) {
	try {
		m_database.change("UPDATE tokens SET expires = ? WHERE digest = ?", {end.count(), session});
	} catch (const std::exception& error) { // as on a full disk, where it holds all the same
		std::cerr << std::string("error: the server could not prolong a session: ") + error.what() + '\n';
	}
}
} // namespace server
