/*
 * Makes codes for support cases and hands out what lies behind them. A case is found by its code's
 * digest and starts as Waiting, which take() turns into Taken for one player, or as Shared, which
 * it stays while case_takers records who has had it. Expired cases are only deleted when make()
 * runs, so most queries compare the time themselves.
 */
#include "server/store/SupportCases.h"

#include "server/Refusal.h"
#include "server/store/Secrets.h"

namespace server {
std::string SupportCases::make(const std::string& kind, const std::string& text, Use use) {
	constexpr int codeLength = 12;
	constexpr std::chrono::days life{31};
	if (kind != "time" && kind != "redeem" && kind != "save" && kind != "passReset") {
		throw Refusal(Refusal::Malformed, "the kinds are time, redeem, save and passReset");
	}
	if (text.empty() && kind != "time") throw Refusal(Refusal::Malformed, "this kind needs a text");
	// The game passes over the first ten characters of a pass's case, and takes an empty answer for none.
	const std::string answer = kind == "passReset" ? "passReset:" + text : kind == "time" ? kind : text;

	// The digest covers the ending too, so the lookups need the whole code.
	std::string code = randomText(codeLength) + '_' + kind;
	const Time now = m_clock();
	m_database.change("DELETE FROM cases WHERE expires <= ?", {now.count()});
	// Has to follow the deletion above, since it goes by the cases that are left.
	m_database.change("DELETE FROM case_takers WHERE digest NOT IN (SELECT digest FROM cases)", {});
	m_database.change("INSERT INTO cases VALUES (?, ?, ?, ?, NULL)",
	                  {digestOf(code), int{use == Use::Once ? Waiting : Shared}, (now + life).count(), answer});
	return code;
}

std::optional<std::string> SupportCases::sentSave(const std::string& code) {
	// The expiry isn't asked for here: a sent game can be read until the case is deleted. Without
	// the NOT NULL, a case with no game would give an empty text instead of nullopt.
	return m_database.text("SELECT sent_save FROM cases WHERE digest = ? AND sent_save NOT NULL", {digestOf(code)});
}

bool SupportCases::isShared(const std::string& code) {
	return m_database
	    .text("SELECT digest FROM cases WHERE digest = ? AND state = ? AND expires > ?",
	          {digestOf(code), int{Shared}, m_clock().count()})
	    .has_value();
}

bool SupportCases::takeShared(const std::string& code, const std::string& account) {
	// Account and digest are the primary key, so a second time is ignored and changes 0 rows.
	// Whether the case exists is for isShared() to say.
	return m_database.change("INSERT OR IGNORE INTO case_takers VALUES (?, ?)", {account, digestOf(code)}) > 0;
}

bool SupportCases::take(const std::string& code, const std::string& account) {
	// Test and change are one statement, so of two calls for the same code only one finds it
	// Waiting. Shared cases never match.
	const bool isTaken = m_database.change("UPDATE cases SET state = ? WHERE digest = ? AND state = ? AND expires > ?",
	                                       {int{Taken}, digestOf(code), int{Waiting}, m_clock().count()}) > 0;
	// remove() finds the account's cases by this record.
	if (isTaken && !account.empty()) takeShared(code, account);
	return isTaken;
}

std::optional<std::string> SupportCases::textOf(const std::string& code) {
	return m_database.text("SELECT text FROM cases WHERE digest = ? AND expires > ?",
	                       {digestOf(code), m_clock().count()});
}

bool SupportCases::attachSave(const std::string& code, std::string_view document) {
	return m_database.change(
	           "UPDATE cases SET sent_save = ?1 "
	           "WHERE digest = ?2 AND state != ?3 AND expires > ?4 AND (sent_save IS NULL OR sent_save = ?1)",
	           {document, digestOf(code), int{Waiting}, m_clock().count()}) > 0;
}

void SupportCases::remove(const std::string& account) {
	constexpr Database::Sql remove =
	    "DELETE FROM cases WHERE state = ? AND digest IN (SELECT digest FROM case_takers WHERE account = ?)";
	constexpr Database::Sql clear =
	    "UPDATE cases SET sent_save = NULL WHERE digest IN (SELECT digest FROM case_takers WHERE account = ?)";
	// The records in case_takers go last, because the two statements before find their cases
	// through them. Once the Taken cases are gone, the second has only the shared ones left to
	// clear.
	m_database.change(remove, {int{Taken}, account});
	m_database.change(clear, {account});
	m_database.change("DELETE FROM case_takers WHERE account = ?", {account});
}
} // namespace server
