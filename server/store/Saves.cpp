#include "server/store/Saves.h"

#include "server/Refusal.h"

#include <nlohmann/json.hpp>

namespace server {
namespace {
// Picks out of a saved game whose it is and how far it has come, while it checks the whole text, without building a
// tree of it.
class GameReader : public nlohmann::json::json_sax_t {
public:
	std::optional<double> level, exp, savePoints;
	std::string begin; // which no two garrisons share

	explicit GameReader(std::string_view document) : m_isSound(nlohmann::json::sax_parse(document, this)) {}
	bool isWhole() const { return m_isSound && level && exp && savePoints; }

	bool key(std::string& name) override {
		if (m_depth == 1) m_isInGarrison = name == "garrison";
		m_isAtBegin = m_depth == 1 && name == "m_startTime";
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
	bool string(std::string& value) override {
		if (m_isAtBegin) begin = value;
		return true;
	}
	bool binary(binary_t&) override { return true; }
	bool parse_error(std::size_t, const std::string&, const nlohmann::json::exception&) override { return false; }

private:
	bool number(double value) {
		if (m_wanted) *m_wanted = value;
		return true;
	}
	bool descend(int steps) {
		m_wanted = nullptr;
		m_isAtBegin = false;
		m_depth += steps;
		return true;
	}

	int m_depth = 0;
	bool m_isInGarrison = false, m_isAtBegin = false;
	std::optional<double>* m_wanted = nullptr;
	bool m_isSound; // the last member, since reading fills the others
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
	const GameReader game(document);
	if (!game.isWhole()) throw Refusal(Refusal::Malformed, "that is no saved game");
	std::optional<std::string> missed;
	m_database.together([&] {
		missed =
		    m_database.text("SELECT document FROM uploads WHERE account = ? AND (level, exp, save_points) > (?, ?, ?)",
		                    {account, *game.level, *game.exp, *game.savePoints});
		if (missed) return;
		const auto former = m_database.text("SELECT document FROM uploads WHERE account = ?", {account});
		if (former && !isSameMoment(GameReader(*former).begin, game.begin))
			m_database.change("REPLACE INTO other_uploads VALUES (?, ?)", {account, *former});
		m_database.change("REPLACE INTO uploads VALUES (?, ?, ?, ?, ?)",
		                  {account, *game.level, *game.exp, *game.savePoints, document});
		missed = m_database.text("SELECT document FROM other_uploads WHERE account = ?", {account});
	});
	return missed;
}

// Each text may be of another time zone.
bool Saves::isSameMoment(std::string_view one, std::string_view other) {
	return m_database.text("SELECT strftime('%s', ?) IS strftime('%s', ?)", {one, other}) == "1";
}
} // namespace server
