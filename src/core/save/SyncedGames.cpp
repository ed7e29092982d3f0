#include "core/save/SyncedGames.h"

#include "core/Player.h"
#include "core/save/SaveDocument.h"
#include "core/save/SavedGame.h"
#include "engine/data/Preferences.h"

#include <algorithm>

namespace fs = std::filesystem;

namespace {
// As in "sync-conflict", "Konflikt" or "copie en conflit"; older versions of rclone write "..path1" and "..path2". What
// has another beginning is still on its way.
bool isConflict(const fs::path& file) {
	const std::string name = file.filename();
	return name.starts_with("preferences") && (name.find("onfli") != name.npos || name.find(".path") != name.npos);
}

std::string savedDocument() { return Preferences::instance().text("save"); }

// With all that was done since the last save. A game that another one is taking the place of counts no more.
ServerSaveData stateOfPlayed() {
	if (!Player::canSave()) return ServerSaveData::read(savedDocument()).value_or(ServerSaveData());
	Player& player = Player::instance();
	player.m_history.count(SaveDocument::write(player));
	return ServerSaveData::of(player);
}

// For a state that has all that was done in it, or that the player has chosen over it; where no game has begun yet, for
// any that has.
bool makesWay(const ServerSaveData& game, const ServerSaveData& other) {
	if (savedDocument().empty()) return true;
	if (game.isUnplayed() || other.isUnplayed()) return !other.isUnplayed();
	const History &own = game.history, &others = other.history;
	return (others.includes(own) || others.isPreferredTo(own)) && !own.includes(others) && !own.isPreferredTo(others);
}

bool isInSavedGame(const ServerSaveData& conflict) {
	const auto saved = ServerSaveData::read(savedDocument());
	return saved && saved->history.includes(conflict.history);
}

// The file of a kept game that goes on from it, if there is one: another computer may have kept the same already, and
// each game's former file comes along, too.
fs::path laterStateOf(const ServerSaveData& conflict) {
	for (const fs::path& file : Preferences::instance().file().filesOf(GuardedFile::replaced)) {
		const auto kept = ServerSaveData::read(Preferences::textOf(file, "save"));
		if (kept && kept->history.includes(conflict.history) && !isConflict(file)) return file;
	}
	return {};
}

// The conflict goes last, so that a kill takes neither the game nor the word of it.
void keepConflict(const KeptGames::Game& conflict) {
	Preferences& preferences = Preferences::instance();
	try {
		if (!isInSavedGame(conflict.state)) {
			fs::path kept = laterStateOf(conflict.state);
			if (kept.empty()) Files::keepAs(conflict.file, kept = preferences.file().unusedName(GuardedFile::replaced));
			preferences.OnPutAside(kept);
			preferences.flush();
		}
		fs::remove(conflict.file);
	} catch (const std::system_error& error) {
		Log::warning("a sync tool's conflict stays where it is: ", error.what());
	}
}
} // namespace

void SyncedGames::takeIn() {
	std::vector<KeptGames::Game> games = findNew();
	for (const KeptGames::Game& game : games) goOnWith(game.document, game.state);
	std::erase_if(games, [](const KeptGames::Game& game) { return !isConflict(game.file); });
	if (games.empty() || !Preferences::instance().flush()) return;
	std::ranges::for_each(games, keepConflict);
}

bool SyncedGames::goOnWith(const std::string& document, const ServerSaveData& state) {
	const ServerSaveData played = stateOfPlayed();
	if (!makesWay(played, state)) return false;
	const bool hasAll = played.isUnplayed() || state.history.includes(played.history);
	if (!hasAll && !SavedGame::keepAsReplaced()) return false;
	SavedGame::store(document);
	Player::SetIsSaving(true);
	return true;
}

// Those that came furthest first, and of the same ones the latest.
std::vector<KeptGames::Game> SyncedGames::findNew() {
	const GuardedFile& saved = Preferences::instance().file();
	std::vector<fs::path> files = saved.relatedFiles();
	std::erase_if(files, std::not_fn(isConflict));
	files.push_back(saved.path());

	std::vector<KeptGames::Game> games;
	std::set<std::string> seen;
	for (const fs::path& file : files) {
		const std::string& identity = *seen.insert(Files::identity(file).written).first;
		if (m_seen.contains(identity)) continue;
		std::string document = Preferences::textOf(file, "save");
		if (document == savedDocument() && !isConflict(file)) continue; // the game's own, most often
		if (const auto state = ServerSaveData::read(document)) games.push_back({file, std::move(document), *state});
	}
	m_seen = std::move(seen);
	std::ranges::stable_sort(games, std::greater(), [](const KeptGames::Game& game) {
		return std::pair(game.state.progress(), game.state.saveTimeStamp);
	});
	return games;
}
