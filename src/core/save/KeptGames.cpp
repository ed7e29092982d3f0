/*
 * Writes each garrison that makes way to a file of its own, and reads such files back as games. A
 * new file is written first, and only then are older ones deleted, so a failed write costs
 * nothing. Lookups read the files anew each time, since nothing is held in memory between calls.
 */
#include "core/save/KeptGames.h"

#include "engine/data/Preferences.h"

#include <algorithm>

namespace fs = std::filesystem;

namespace {
constexpr const char* occasion = GuardedFile::replaced;
constexpr const char* gameKey = "save"; // earlier versions kept all the preferences so
constexpr int mostOfAGarrison = 5;

// The latest first, since their names tell the time.
std::vector<fs::path> files() {
	std::vector<fs::path> files = Preferences::instance().file().filesOf(occasion);
	std::ranges::sort(files, std::greater());
	return files;
}

std::vector<KeptGames::Game> gamesIn(const std::vector<fs::path>& files) {
	std::vector<KeptGames::Game> games;
	for (const fs::path& file : files) {
		std::string document = Preferences::textOf(file, gameKey);
		if (const auto state = ServerSaveData::read(document)) games.push_back({file, std::move(document), *state});
	}
	return games;
}
} // namespace

bool KeptGames::makeRoom(const fs::path& latestFile) {
	std::vector<Game> games = gamesIn(files());
	// Paths are compared as they stand, so the caller must spell the file as the preferences list
	// it.
	const auto latest = std::ranges::find(games, latestFile, &KeptGames::Game::file);
	if (latest == games.end()) return true; // a newer version may read it
	// A copy, because erasing the entry ends the life of what the iterator points to.
	const ServerSaveData state = latest->state;
	games.erase(latest);
	std::erase_if(games, [&](const KeptGames::Game& game) { return !game.state.isSameGarrison(state); });
	// Asked in both directions, since of two equal states each counts as an earlier one of the
	// other. It is settled before any file goes.
	const bool isOutdone = std::ranges::any_of(games, [&](const KeptGames::Game& game) {
		return state.isEarlierStateOf(game.state) && !game.state.isEarlierStateOf(state);
	});
	// Those that have come furthest claim their places first. Being stable, the sort leaves games
	// of equal progress with the latest in front.
	std::ranges::stable_sort(games, std::greater(), [](const Game& game) { return game.state.progress(); });
	std::vector<ServerSaveData> staying{state};
	for (const KeptGames::Game& game : games) {
		const auto isEarlierThan = [&](const ServerSaveData& other) { return game.state.isEarlierStateOf(other); };
		// With five staying, a sixth goes only if one of them continues it. One that went its own
		// way stays as well, so there can be more than five.
		const bool isInWay = std::ssize(staying) >= mostOfAGarrison && std::ranges::any_of(staying, isEarlierThan);
		// Another computer may make room at the same time: of equal games, each must leave the same one.
		const bool isLeftByAll = game.file > latestFile && state.isEarlierStateOf(game.state) && isEarlierThan(state);
		// Take equal games in files A and B, where B has the later name: a run for A leaves B
		// alone, while a run for B may delete A. So B survives both.
		if (isLeftByAll || (!isInWay && !game.state.isRepeatedBy(state))) {
			staying.push_back(game.state);
		} else {
			std::error_code failed; // it is tried again the next time
			fs::remove(game.file, failed);
		}
	}
	return !isOutdone;
}

bool KeptGames::keep(const std::string& document) {
	const fs::path file = Preferences::instance().file().unusedName(occasion);
	KeyedValues kept;
	// Stored under the same key that gamesIn() looks up, or the file would never be found to hold
	// a game.
	kept.set(gameKey, document);
	try {
		Files::write(file, kept.document(), {.access = Files::Access::OwnerOnly});
	} catch (const std::system_error& error) {
		Log::error("a garrison that should make way can't be kept: ", error.what());
		return false;
	}
	makeRoom(file);
	return true;
}

std::vector<KeptGames::Game> KeptGames::all() {
	const std::vector<fs::path> kept = files();
	std::vector<fs::path> others = Preferences::instance().file().relatedFiles();
	// What is among the kept files is taken out here, so that no file is read twice.
	std::erase_if(others, [&](const fs::path& file) { return std::ranges::find(kept, file) != kept.end(); });

	std::vector<Game> found = gamesIn(kept), related = gamesIn(others), games;
	// Names of these files need not tell the time, so the time in the document decides.
	std::ranges::sort(related, std::greater(), [](const Game& game) { return game.state.saveTimeStamp; });
	std::ranges::move(related, std::back_inserter(found));
	for (Game& game : found) {
		// Two computers may have kept the same one.
		const auto repeats = [&](const Game& other) { return game.state.isRepeatedBy(other.state); };
		// The first of equal games wins, so a properly kept file comes before a copy under another
		// name.
		if (std::ranges::none_of(games, repeats)) games.push_back(std::move(game));
	}
	return games;
}

bool KeptGames::include(const ServerSaveData& game) {
	return std::ranges::any_of(all(), [&](const Game& kept) { return game.isEarlierStateOf(kept.state); });
}

// Follows the garrison from state to state: each game that continues the current one becomes the
// current one. A document that can't be read comes back unchanged. A state that the player has
// declined is not followed.
std::string KeptGames::latestStateOf(const std::string& document) {
	std::string latest = document;
	std::optional<ServerSaveData> state = ServerSaveData::read(document);
	for (const Game& game : state ? all() : std::vector<Game>()) {
		if (!state->isEarlierStateOf(game.state) || state->history.isPreferredTo(game.state.history)) continue;
		// The very same state may be kept with an answer that the document doesn't know of.
		if (!game.state.isEarlierStateOf(*state)) latest = game.document;
		// Moves on even if the text stayed, so that the answers in this game's history count for
		// the games after it.
		state = game.state;
	}
	return latest;
}
