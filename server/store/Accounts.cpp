#include "server/store/Accounts.h"

#include "server/Refusal.h"

#include <algorithm>

namespace server {
namespace {
constexpr int idLength = 20, tokenLength = 52;

Time lifeOf(Accounts::Token kind) {
	if (kind == Accounts::Token::Session) return std::chrono::days(90);
	return kind == Accounts::Token::Id ? std::chrono::minutes(60) : std::chrono::minutes(5);
}

void checkNewAccount(const std::string& name, const std::string& password) {
	const auto fitsName = [](unsigned char sign) { return sign < 128 && (std::isalnum(sign) || sign == '_'); };
	if (name.size() < 3 || name.size() > 20 || !std::ranges::all_of(name, fitsName)) {
		throw Refusal(Refusal::Malformed, "a name has 3 to 20 letters, digits or underscores");
	}
	if (password.size() < 8) throw Refusal(Refusal::Malformed, "a password has at least 8 characters");
}
} // namespace

std::string Accounts::hashFor(const std::string& name, const std::string& password, Effort effort) {
	checkNewAccount(name, password);
	return hashPassword(password, effort);
}

std::string Accounts::create(const std::string& name, const std::string& passwordHash) {
	std::string id = randomText(idLength);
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
	if (id.empty() || !fitsHash(password, hash)) throw Refusal(Refusal::Unknown, "name and password don't fit");
	return id;
}

std::string Accounts::setPassword(const std::string& name, const std::string& password, Effort effort) {
	const std::string hash = hashFor(name, password, effort);
	std::string id;
	m_database.together([&] {
		id = *m_database.text("INSERT INTO accounts VALUES (?1, ?2, ?3) "
		                      "ON CONFLICT (name) DO UPDATE SET password_hash = ?3 RETURNING id",
		                      {randomText(idLength), name, hash});
		m_database.change("DELETE FROM tokens WHERE account = ?", {id});
		m_database.change("DELETE FROM answers WHERE answer = ?", {id}); // to whoever made it with the old password
	});
	return id;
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

std::vector<std::string> Accounts::namesBehind(const std::string& avatar) {
	std::vector<std::string> names;
	m_database.forEach("SELECT name FROM users JOIN accounts ON id = account WHERE d_name = ? ORDER BY name", {avatar},
	                   [&names](const Database::Row& row) { names.push_back(row.text(0)); });
	return names;
}

std::string Accounts::issue(Token kind, const std::string& account) {
	std::string token = randomText(tokenLength);
	const Time now = m_clock();
	m_database.together([&] {
		m_database.change("DELETE FROM tokens WHERE expires <= ?", {now.count()});
		m_database.change("INSERT INTO tokens VALUES (?, ?, ?, ?)",
		                  {digestOf(token), static_cast<int>(kind), account, (now + lifeOf(kind)).count()});
	});
	return token;
}

std::string Accounts::holderOf(Token kind, const std::string& token) {
	constexpr Database::Sql look = "SELECT account FROM tokens WHERE digest = ? AND kind = ? AND expires > ?";
	constexpr Database::Sql take = "DELETE FROM tokens WHERE digest = ? AND kind = ? AND expires > ? RETURNING account";
	const auto account = m_database.text(kind == Token::AuthCode ? take : look,
	                                     {digestOf(token), static_cast<int>(kind), m_clock().count()});
	if (!account) throw Refusal(Refusal::Unknown, "sign in first");
	return *account;
}
} // namespace server
