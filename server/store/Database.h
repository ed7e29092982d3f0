#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <variant>

struct sqlite3;
struct sqlite3_stmt;

namespace server {
// The server's SQLite file, which only its user can read. It is opened when it is first needed. Any thread may use it;
// a change is on the disk when its call returns, and what fails raises an exception.
class Database {
public:
	// A statement can only be a text of the program's own, so all that comes from outside is a bound value.
	struct Sql {
		consteval Sql(const char* text) : text(text) {}
		const char* text;
	};
	using Values = std::initializer_list<std::variant<std::int64_t, double, std::string_view>>;
	class Row {
	public:
		explicit Row(sqlite3_stmt* statement) : m_statement(statement) {}
		std::string text(int column) const;
		std::int64_t integer(int column) const;

	private:
		sqlite3_stmt* m_statement;
	};

	explicit Database(std::filesystem::path file) : m_file(std::move(file)) {}
	~Database() { close(); }

	// Whether the file, or the log beside it, doesn't hold what SQLite has written. A damaged one stays as it was
	// found, since a copy that lies beside another one's log is whole again without that.
	bool isDamaged();
	// Puts a damaged file aside, where its keeper finds it, and begins anew. True when that was needed.
	bool replaceIfDamaged();
	// Goes over to the file that has the name now, where it was put in the old one's place.
	void followName();
	// How many rows it changed.
	int change(Sql sql, Values values);
	void forEach(Sql sql, Values values, const std::function<void(const Row&)>& read);
	// The first column of the first row.
	std::optional<std::string> text(Sql sql, Values values);
	// All of the work is kept or none of it, and no other thread comes between.
	void together(const std::function<void()>& work);

private:
	void open();
	void close();
	sqlite3_stmt* prepared(Sql sql);
	void check(int result) const;

	const std::filesystem::path m_file;
	std::recursive_mutex m_mutex;
	sqlite3* m_connection = nullptr;
	std::map<const char*, sqlite3_stmt*> m_statements;
};
} // namespace server
