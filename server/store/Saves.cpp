#include "server/store/Saves.h"

#include "server/Refusal.h"

#include <nlohmann/json.hpp>

namespace server {
namespace {
// Picks three numbers out of a saved game while it checks the whole text, without building a tree of it.
class ProgressReader : public nlohmann::json::json_sax_t {
public:
	std::optional<double> level, exp, savePoints;

	bool key(std::string& name) override {
		if (m_depth == 1) m_isInGarrison = name == "garrison";
		m_wanted = nullptr;
		if (m_depth == 1 && name == "totalSavePoints") m_wanted = &savePoints;
		if (m_depth == 2 && m_isInGarrison && name == "_level") m_wanted = &level;
		if (m_depth == 2 && m_isInGarrison && name == "_exp") m_wanted = &exp;
		return true;
	}
	bool number_integer(std::int64_t value) override { return number(static_cast<double>(value)); }
	bool number_unsigned(std::uint64_t value) override { return number(static_cast<double>(value)); }
	bool number_float(double value, const std::string&) override { return number(value); }
	bool start_object(std::size_t) override { return descend(1); }
	bool start_array(std::size_t) override { return descend(1); }
	bool end_object() override { return descend(-1); }
	bool end_array() override { return descend(-1); }
	bool null() override { return true; }
	bool boolean(bool) override { return true; }
	bool string(std::string&) override { return true; }
	bool binary(binary_t&) override { return true; }
	bool parse_error(std::size_t, const std::string&, const nlohmann::json::exception&) override { return false; }

private:
	bool number(double value) {
		if (m_wanted) *m_wanted = value;
		return true;
	}
	bool descend(int steps) {
		m_wanted = nullptr;
		m_depth += steps;
		return true;
	}

	int m_depth = 0;
	bool m_isInGarrison = false;
	std::optional<double>* m_wanted = nullptr;
};
} // namespace

std::string Saves::readSlot(const std::string& account) {
	return m_database.text("SELECT data FROM slots WHERE account = ?", {account}).value_or("");
}

void Saves::writeSlot(const std::string& account, std::string_view data, std::int64_t playedSeconds,
                      std::string_view description) {
	m_database.change("REPLACE INTO slots VALUES (?, ?, ?, ?)", {account, playedSeconds, description, data});
}

std::optional<std::string> Saves::upload(const std::string& account, std::string_view document) {
	ProgressReader game;
	if (!nlohmann::json::sax_parse(document, &game) || !game.level || !game.exp || !game.savePoints) {
		throw Refusal(Refusal::Malformed, "that is no saved game");
	}
	const int kept = m_database.change(
	    "INSERT INTO uploads VALUES (?1, ?2, ?3, ?4, ?5) ON CONFLICT (account) DO UPDATE "
	    "SET level = ?2, exp = ?3, save_points = ?4, document = ?5 WHERE (?2, ?3, ?4) >= (level, exp, save_points)",
	    {account, *game.level, *game.exp, *game.savePoints, document});
	if (kept > 0) return std::nullopt;
	return m_database.text("SELECT document FROM uploads WHERE account = ?", {account});
}
} // namespace server
