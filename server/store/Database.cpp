/*
 * Runs SQL texts with bound values over one SQLite connection. forEach() does the work for
 * change() and text(): under the recursive mutex it takes a cached statement from prepared(),
 * which opens the file if need be, then binds, steps and resets it. together() puts a transaction
 * around such calls. SQLite's result codes go through check(), which raises Damage for a corrupt
 * file, so that isDamaged() can tell this from other failures. After close() the next statement
 * opens whatever file has the name by then, and replaceIfDamaged() and followName() rely on that.
 */
#include "server/store/Database.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <unistd.h>

#include <ctime>
#include <memory>
#include <stdexcept>
#include <utility>

namespace server {
namespace {
// A statement that finds the file locked waits up to these five seconds before it fails.
constexpr int millisecondsForTheKeeper = 5000; // whose commands use the file while the server runs

// Times are milliseconds since 1970. Of tokens and support codes only the digests are kept.
constexpr const char* layout = R"(
PRAGMA synchronous = FULL;
CREATE TABLE IF NOT EXISTS accounts (id TEXT PRIMARY KEY, name TEXT NOT NULL UNIQUE COLLATE NOCASE, password_hash TEXT NOT NULL);
CREATE TABLE IF NOT EXISTS tokens (digest TEXT PRIMARY KEY, kind INTEGER NOT NULL, account TEXT NOT NULL, expires INTEGER NOT NULL);
CREATE INDEX IF NOT EXISTS tokens_by_age ON tokens (expires);
CREATE TABLE IF NOT EXISTS slots (account TEXT PRIMARY KEY, played_seconds INTEGER, description TEXT, data TEXT NOT NULL);
CREATE TABLE IF NOT EXISTS uploads (account TEXT PRIMARY KEY, level REAL, exp REAL, save_points REAL, document TEXT NOT NULL);
CREATE TABLE IF NOT EXISTS other_uploads (account TEXT PRIMARY KEY, document TEXT NOT NULL);
CREATE TABLE IF NOT EXISTS users (account TEXT PRIMARY KEY, lang TEXT, d_name TEXT, lvl INTEGER);
CREATE TABLE IF NOT EXISTS chat (lang TEXT, time INTEGER, account TEXT, d_name TEXT, msg TEXT, PRIMARY KEY (lang, time));
CREATE TABLE IF NOT EXISTS scores (account TEXT, board TEXT, score INTEGER, time INTEGER, PRIMARY KEY (account, board));
CREATE INDEX IF NOT EXISTS scores_by_rank ON scores (board, score DESC, time);
CREATE TABLE IF NOT EXISTS achievements (account TEXT, id TEXT, steps INTEGER, PRIMARY KEY (account, id));
CREATE TABLE IF NOT EXISTS cases (digest TEXT PRIMARY KEY, state INTEGER NOT NULL, expires INTEGER NOT NULL, text TEXT NOT NULL, sent_save TEXT);
CREATE TABLE IF NOT EXISTS case_takers (account TEXT, digest TEXT, PRIMARY KEY (account, digest));
CREATE TABLE IF NOT EXISTS answers (digest TEXT PRIMARY KEY, expires INTEGER NOT NULL, answer TEXT NOT NULL);
CREATE INDEX IF NOT EXISTS answers_by_age ON answers (expires);
)";

// The file doesn't hold what SQLite has written.
struct Damage : std::runtime_error {
	using std::runtime_error::runtime_error;
};

// Says when the damage was found. No file has this name yet.
std::string nameForDamaged(const std::string& file) {
	const std::time_t now = std::time(nullptr);
	std::tm parts{};
	char time[32];
	std::strftime(time, sizeof time, "%Y%m%d-%H%M%S", localtime_r(&now, &parts));
	const std::string name = file + ".damaged-" + time;
	std::string unused = name;
	// A second damaged file within the same second would otherwise be renamed over the first; it
	// gets the ending "-2" instead.
	for (int number = 2; std::filesystem::exists(unused); ++number) unused = name + '-' + std::to_string(number);
	return unused;
}

// Else its changes go into the file, where nobody could part them from it again.
void leaveLogOnClose(sqlite3* connection, bool leaves) {
	// Normally the last connection to close copies a write-ahead log into the file and deletes it.
	// True turns that off for this connection.
	sqlite3_db_config(connection, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, int{leaves}, nullptr);
}

// Called by std::visit with whichever type a value has. Places count from 1. Texts are bound
// without a copy, so they must live until the stepping ends; forEach() holds to that, as its
// caller's values outlast the call.
struct Binder {
	sqlite3_stmt* statement;
	int place;

	int operator()(std::int64_t number) const { return sqlite3_bind_int64(statement, place, number); }
	int operator()(double number) const { return sqlite3_bind_double(statement, place, number); }
	int operator()(std::string_view text) const {
		// An empty view may have a null pointer, which SQLite would bind as NULL instead of as a
		// text.
		return sqlite3_bind_text64(statement, place, text.empty() ? "" : text.data(), text.size(), SQLITE_STATIC,
		                           SQLITE_UTF8);
	}
};
} // namespace

std::string Database::Row::text(int column) const {
	// A NULL column gives a null pointer, from which no std::string may be built. The length is
	// asked for after the text, since it then counts the bytes of that UTF-8 form.
	const auto* const bytes = reinterpret_cast<const char*>(sqlite3_column_text(m_statement, column));
	return bytes ? std::string(bytes, sqlite3_column_bytes(m_statement, column)) : "";
}

std::int64_t Database::Row::integer(int column) const { return sqlite3_column_int64(m_statement, column); }

void Database::close() {
	// Statements go first: sqlite3_close refuses a connection that still has some. The exchanges
	// leave both members empty, so closing twice does no harm and prepared() knows that it has to
	// open again.
	for (const auto& [sql, statement] : std::exchange(m_statements, {})) sqlite3_finalize(statement);
	sqlite3_close(std::exchange(m_connection, nullptr));
}

void Database::check(int result) const {
	if (result == SQLITE_OK || result == SQLITE_DONE) return;
	const std::string message = m_file.native() + ": " + sqlite3_errstr(result);
	// Extended result codes, which are off by default, would slip past this comparison.
	if (result == SQLITE_CORRUPT || result == SQLITE_NOTADB) throw Damage(message);
	throw std::runtime_error(message);
}

bool Database::isDamaged() {
	const std::lock_guard lock(m_mutex);
	try {
		// Gives the one row "ok", or else the first problem found. Failures other than Damage,
		// such as a locked file, go on to the caller and don't count as damage.
		if (text("PRAGMA quick_check(1)", {}) == "ok") return false;
	} catch (const Damage&) {
	}
	// There is no connection when open() itself met the damage; it has then closed its own with
	// the log left alone.
	if (m_connection) leaveLogOnClose(m_connection, true);
	return true;
}

bool Database::replaceIfDamaged() {
	const std::lock_guard lock(m_mutex);
	if (!isDamaged()) return false;
	close();
	const std::string kept = nameForDamaged(m_file.native());
	// SQLite finds the log by the file's name and this ending, so all parts get the same new name
	// and still belong together.
	for (const char* part : {"", "-wal", "-shm"}) {
		std::error_code ignored; // not all of them need be there
		std::filesystem::rename(m_file.native() + part, kept + part, ignored);
	}
	return true;
}

void Database::followName() {
	const std::lock_guard lock(m_mutex);
	int hasMoved = 0;
	// Sets the flag when the open file is no longer the one under its name, because it was
	// renamed, replaced or deleted. Without a connection it stays 0, and the next opening goes by
	// the name anyway.
	if (m_connection) sqlite3_file_control(m_connection, nullptr, SQLITE_FCNTL_HAS_MOVED, &hasMoved);
	if (hasMoved) close();
}

void Database::open() {
	// A bare file name has an empty parent path, which can't be created; the absolute path always
	// has a folder.
	std::filesystem::create_directories(std::filesystem::absolute(m_file).parent_path());
	// SQLite gives the files beside it the same rights.
	if (const int made = ::open(m_file.c_str(), O_CREAT | O_EXCL | O_CLOEXEC, 0600); made >= 0) ::close(made);

	sqlite3* opened = nullptr;
	const int result = sqlite3_open(m_file.c_str(), &opened);
	// SQLite usually gives a handle even when opening fails, and that must be closed too, so it
	// has an owner before the result is checked.
	std::unique_ptr<sqlite3, decltype(&sqlite3_close)> connection(opened, sqlite3_close);
	check(result);
	sqlite3_busy_timeout(opened, millisecondsForTheKeeper);
	// While the layout runs, damage may show itself. The exception then closes the connection, and
	// the log has to survive that.
	leaveLogOnClose(opened, true);
	check(sqlite3_exec(opened, layout, nullptr, nullptr, nullptr));
	leaveLogOnClose(opened, false);
	// Set last, so that after a failure the next call tries to open again.
	m_connection = connection.release();
}

sqlite3_stmt* Database::prepared(Sql sql) {
	if (!m_connection) open();
	// The key is the pointer, not the characters. This works because Sql is made at compile time,
	// so its text stays where it is. A failed preparation leaves a null entry, which is tried
	// again next time.
	sqlite3_stmt*& statement = m_statements[sql.text];
	if (!statement) check(sqlite3_prepare_v2(m_connection, sql.text, -1, &statement, nullptr));
	return statement;
}

void Database::forEach(Sql sql, Values values, const std::function<void(const Row&)>& read) {
	const std::lock_guard lock(m_mutex);
	// Reset on every way out, also when read throws; an unfinished statement would keep its hold
	// on the file. As statements are shared, read must not run the same Sql again, though it may
	// run others.
	const std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_reset)> statement(prepared(sql), sqlite3_reset);
	int place = 0;
	for (const auto& value : values) check(std::visit(Binder{statement.get(), ++place}, value));
	int result;
	while ((result = sqlite3_step(statement.get())) == SQLITE_ROW) read(Row(statement.get()));
	check(result);
}

int Database::change(Sql sql, Values values) {
	// Held over both calls, or another thread's statement could alter the count. A REPLACE counts
	// 1 even where it displaced a row.
	const std::lock_guard lock(m_mutex);
	forEach(sql, values, [](const Row&) {});
	return sqlite3_changes(m_connection);
}

std::optional<std::string> Database::text(Sql sql, Values values) {
	std::optional<std::string> first;
	forEach(sql, values, [&first](const Row& row) {
		// The later rows are still stepped through. A NULL in the first row gives an empty text,
		// and nullopt means that there was no row.
		if (!first) first = row.text(0);
	});
	return first;
}

void Database::together(const std::function<void()>& work) {
	const std::lock_guard lock(m_mutex);
	// The mutex lets only the same thread in here during a transaction, so this is nested work. If
	// it throws, the outer call rolls everything back.
	if (m_connection && sqlite3_get_autocommit(m_connection) == 0) return work(); // as a part of other work
	// Takes the write lock at once. A transaction that began by reading could fail on its first
	// write if another process had written meanwhile.
	change("BEGIN IMMEDIATE", {});
	try {
		work();
		change("COMMIT", {});
	} catch (...) {
		// Not through change(), whose exception would replace the one being handled: SQLite may
		// have rolled back by itself, and then this fails.
		sqlite3_exec(m_connection, "ROLLBACK", nullptr, nullptr, nullptr);
		throw;
	}
}
} // namespace server
