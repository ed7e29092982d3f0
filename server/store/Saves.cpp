#include "server/store/Saves.h"

#include "server/Refusal.h"
#include "server/store/Secrets.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <tuple>
#include <vector>

namespace server {
namespace {
constexpr std::size_t mostOpenings = 1000; // the game remembers 200 of each kind

// Picks out of a saved game whose it is, how far it has come and what was done in it, while it checks the whole text,
// without building a tree of it.
class GameReader : public nlohmann::json::json_sax_t {
public:
	std::optional<double> level, exp, savePoints;
	std::string begin; // which no two garrisons share
	// The changes that the player has made, counted for each time that the game was opened, the latest one last; and
	// those of other states, over which the player has chosen this one.
	using Changes = std::map<std::string, std::optional<double>>;
	Changes changes, declined;

	explicit GameReader(std::string_view document) : m_isSound(nlohmann::json::sax_parse(document, this)) {}
	bool isWhole() const { return m_isSound && level && exp && savePoints; }
	std::tuple<double, double, double> progress() const { return {*level, *exp, *savePoints}; }
	// Older games didn't count, or know only what came before they did. The game's History.cpp gives that this number;
	// and the last opening decides here as it does there.
	bool isUncounted() const { return changes.empty() || changes.rbegin()->first.starts_with("000000"); }
	// Whether these changes have all that was done in the game.
	bool isWithin(const Changes& others) const {
		if (changes.empty()) return false;
		const auto& [opening, count] = *changes.rbegin();
		const auto found = others.find(opening);
		return found != others.end() && found->second >= count;
	}

	bool key(std::string& name) override {
		m_isAtBegin = m_depth == 1 && name == "m_startTime";
		m_wanted = nullptr;
		if (m_depth == 1) {
			m_record = name;
			if (name == "totalSavePoints") m_wanted = &savePoints;
		} else if (m_depth == 2 && m_record == "garrison") {
			if (name == "_level") m_wanted = &level;
			if (name == "_exp") m_wanted = &exp;
		} else if (m_depth == 2 && m_record == "m_history") {
			m_changes = name == "m_changes" ? &changes : name == "m_declined" ? &declined : nullptr;
		} else if (m_depth == 3 && m_record == "m_history" && m_changes) {
			m_wanted = &(*m_changes)[name];
		}
		return changes.size() + declined.size() <= mostOpenings; // or it is no game, and is read no further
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
	std::string m_record;
	bool m_isAtBegin = false;
	Changes* m_changes = nullptr;
	std::optional<double>* m_wanted = nullptr;
	bool m_isSound; // the last member, since reading fills the others
};
} // namespace

struct Saves::Game {
	explicit Game(std::string text) : document(std::move(text)), state(document) {}

	std::string document;
	GameReader state;
};

std::string Saves::readSlot(const std::string& account) {
	return m_database.text("SELECT data FROM slots WHERE account = ?", {account}).value_or("");
}

bool Saves::writeSlot(const std::string& account, std::string_view data, std::int64_t playedSeconds,
                      std::string_view description, std::string_view replacedVersion) {
	bool isExpected = true;
	m_database.together([&] {
		const std::string kept = readSlot(account);
		// The same data again may be a gateway's doing, or the game's own after a lost answer.
		isExpected = replacedVersion.empty() || replacedVersion == versionOf(kept) || data == kept;
		if (isExpected)
			m_database.change("REPLACE INTO slots VALUES (?, ?, ?, ?)", {account, playedSeconds, description, data});
	});
	return isExpected;
}

std::string Saves::versionOf(std::string_view data) { return digestOf(data); }

bool Saves::isGame(std::string_view document) { return GameReader(document).isWhole(); }

std::optional<std::string> Saves::upload(const std::string& account, std::string_view document) {
	const Game uploaded{std::string(document)};
	if (!uploaded.state.isWhole()) throw Refusal(Refusal::Malformed, "that is no saved game");
	std::optional<std::string> missed;
	m_database.together([&] { missed = keepBeside(account, uploaded); });
	return missed;
}

std::optional<std::string> Saves::keepBeside(const std::string& account, const Game& uploaded) {
	const auto isEarlier = [this](const GameReader& one, const GameReader& other) {
		return isSameMoment(one.begin, other.begin) &&
		       (one.isWithin(other.changes) || (one.isUncounted() && one.progress() <= other.progress()));
	};
	const auto furthest = m_database.text("SELECT document FROM uploads WHERE account = ?", {account});
	const auto other = m_database.text("SELECT document FROM other_uploads WHERE account = ?", {account});
	std::vector<Game> games{uploaded};
	for (const auto& document : {furthest, other}) {
		if (!document) continue;
		Game kept(*document);
		if (!kept.state.isWhole()) continue; // an older server took it
		const bool isOutdated = isEarlier(kept.state, uploaded.state);
		if (!isOutdated && isEarlier(uploaded.state, kept.state)) return document;
		if (!isOutdated) games.push_back(std::move(kept));
	}
	std::ranges::stable_sort(games, std::greater(), [](const Game& game) { return game.state.progress(); });

	const auto& [level, exp, savePoints] = games[0].state.progress();
	if (games[0].document != furthest)
		m_database.change("REPLACE INTO uploads VALUES (?, ?, ?, ?, ?)",
		                  {account, level, exp, savePoints, games[0].document});
	if (games.size() == 1) {
		m_database.change("DELETE FROM other_uploads WHERE account = ?", {account});
		return std::nullopt;
	}
	if (games[1].document != other)
		m_database.change("REPLACE INTO other_uploads VALUES (?, ?)", {account, games[1].document});
	// An answer only holds for states of one garrison. Another one goes on being told of, after what is new.
	std::erase_if(games, [&](const Game& game) { return game.document == uploaded.document; });
	const auto isDeclined = [&](const Game& game) { return game.state.isWithin(uploaded.state.declined); };
	auto missed = std::ranges::find_if_not(games, isDeclined);
	if (missed == games.end()) {
		missed = std::ranges::find_if(
		    games, [&](const Game& game) { return !isSameMoment(game.state.begin, uploaded.state.begin); });
	}
	return missed == games.end() ? std::nullopt : std::optional(missed->document);
}

void Saves::remove(const std::string& account) {
	m_database.change("DELETE FROM slots WHERE account = ?", {account});
	m_database.change("DELETE FROM uploads WHERE account = ?", {account});
	m_database.change("DELETE FROM other_uploads WHERE account = ?", {account});
}

// Each text may be of another time zone.
bool Saves::isSameMoment(std::string_view one, std::string_view other) {
	return m_database.text("SELECT strftime('%s', ?) IS strftime('%s', ?)", {one, other}) == "1";
}
} // namespace server
