#include "core/save/SavedGame.h"

#include "core/Player.h"
#include "core/save/KeptGames.h"
#include "core/save/SaveDocument.h"
#include "core/save/SyncedGames.h"
#include "engine/scene/Time.h"

#include <algorithm>

namespace {
using Outcome = SavedGame::Damage::Outcome;

constexpr const char* saveKey = "save";
constexpr const char* hasSaveKey = "hasSave";
constexpr const char* purseKey = "storePurse";
constexpr const char* receiptsKey = "storeReceipts";
constexpr const char* outcomeKey = "damagedSaveOutcome";
constexpr const char* keptFileKey = "damagedSaveFile";

Preferences& preferences() { return Preferences::instance(); }

// Does nothing unless the preferences met a damaged file. Of two damages that are still untold, the worse one is told.
void rememberDamage(Outcome outcome) {
	const auto file = preferences().file().takeDamagedFile();
	const bool wasNeverSaved = outcome == Outcome::Lost && file && file->empty();
	if (!file || wasNeverSaved || static_cast<int>(outcome) < preferences().number(outcomeKey)) return;
	preferences().set(outcomeKey, static_cast<int>(outcome));
	preferences().set(keptFileKey, file->native());
}

std::unique_ptr<Player> loadLast() {
	auto player = SaveDocument::readWhole(preferences().text(saveKey));
	if (player) rememberDamage(Outcome::Older);
	return player;
}

// Unlike the preferences of somebody who has yet to begin.
bool isGameMissing() {
	return preferences().has(saveKey) || preferences().has(hasSaveKey) || preferences().isForeign();
}

std::unique_ptr<Player> loadFormer() {
	if (!SaveDocument::readWhole(preferences().former().text(saveKey))) return nullptr;
	if (isGameMissing()) preferences().putAside("there is no whole saved game in it");
	// A record reads preferences of its own when it is made, so the game is read again.
	preferences().goBackToFormer();
	preferences().renewFormer(); // or what has no game in it would be what to fall back on
	return loadLast();
}

std::unique_ptr<Player> loadRepaired() {
	auto player = SaveDocument::rescue(preferences().text(saveKey));
	if (!player) return nullptr;
	preferences().putAside("the saved game in it had to be repaired");
	rememberDamage(Outcome::Repaired);
	player->m_history = {}; // it may lack what was done
	SavedGame::store(SaveDocument::write(*player));
	return player;
}

// The former game comes before a repair of the last one, for a repair can't tell what is missing.
std::unique_ptr<Player> loadBest() {
	for (const auto load : {loadLast, loadFormer, loadRepaired}) {
		if (auto player = load()) return player;
	}
	return nullptr;
}

template<class Value> void readOlder(const char* key, Value& value) {
	try {
		if (preferences().has(key)) readDocument(preferences().text(key), value);
	} catch (const JsonError& error) {
		Log::error("An older game's ", key, " can't be read: ", error.what());
		value = {};
	}
}

void forgetLostGame() {
	if (isGameMissing()) preferences().putAside("there is nothing left of the saved game in it");
	rememberDamage(Outcome::Lost);
	preferences().remove(saveKey);
	preferences().remove(hasSaveKey);
}

// Older games kept the store's purse and receipts of a computer beside the saved game. The first garrison that is
// played there gets them. It is stored at once, so that no write finds them in neither place.
void takeInStoreAccount(Player& player) {
	if (!preferences().has(purseKey) && !preferences().has(receiptsKey)) return;
	Purse purse;
	readOlder(purseKey, purse);
	readOlder(receiptsKey, player.storeAccount.receipts);
	player.storeAccount.purse.takeOver(purse);
	preferences().remove(purseKey);
	preferences().remove(receiptsKey);
	SavedGame::store(SaveDocument::write(player));
}

bool isGameExpected() { return preferences().number(hasSaveKey) == 1; }

std::optional<ServerSaveData> stateIn(const std::filesystem::path& file) {
	return ServerSaveData::read(Preferences::textOf(file, saveKey));
}

// That the player may miss, and has not declined.
bool hasNews(const ServerSaveData& found) {
	const auto saved = ServerSaveData::read(preferences().text(saveKey));
	if (!saved) return true;
	return !found.isUnplayed() && !found.isEarlierStateOf(*saved) && !saved->history.isPreferredTo(found.history);
}

void dropIfRepeated(const std::filesystem::path& keptFile) {
	const auto files = preferences().file().filesOf(GuardedFile::replaced);
	if (std::ranges::find(files, keptFile) == files.end()) return; // the word of it may be anybody's
	const auto kept = stateIn(keptFile), saved = ServerSaveData::read(preferences().text(saveKey));
	std::error_code failed; // then it stays
	if (kept && saved && kept->isRepeatedBy(*saved)) std::filesystem::remove(keptFile, failed);
}

void forgetUntold() {
	preferences().remove(outcomeKey);
	preferences().remove(keptFileKey);
	preferences().keep();
}

// The player is to choose between the saved game and the one in this file, if that has anything new.
void offerChoice(const std::filesystem::path& keptFile, bool isFurthest) {
	const auto found = stateIn(keptFile);
	if (found && !hasNews(*found)) return dropIfRepeated(keptFile);
	// The file that the player is yet to hear of may just have made room for this one.
	const auto untold = SavedGame::untoldDamage();
	const auto other = untold ? stateIn(untold->keptFile) : std::nullopt;
	const bool hasOther = untold && (untold->outcome != Outcome::Replaced || (other && hasNews(*other)));
	if (!isFurthest || hasOther) return;
	preferences().set(outcomeKey, static_cast<int>(Outcome::Replaced));
	preferences().set(keptFileKey, keptFile.native());
}

// While no game was running, somebody may have put another garrison in the place of the saved one. Then all that is
// left of that one is the former file. One that nobody has begun makes way for it: a new computer's title has saved it.
void lookAtFormer(const Player* player) {
	const std::string document = preferences().former().text(saveKey);
	if (document.empty()) return;
	const auto former = ServerSaveData::read(document);
	if (player && former) {
		const ServerSaveData saved = ServerSaveData::of(*player);
		if (former->isEarlierStateOf(saved)) return;
		if (saved.isUnplayed()) {
			SavedGame::store(document);
			return preferences().renewFormer(); // or the unplayed one would be what to fall back on
		}
	}
	if (const auto file = preferences().file().putFormerAside()) offerChoice(*file, KeptGames::makeRoom(*file));
}

// A new computer's garrison may be in its lessons while a sync tool joins it with a computer on which another one has
// been played for long. Then that one's former file must outlive it.
void weighFormer(const std::string& document) {
	const auto player = SaveDocument::readWhole(document);
	preferences().file().setFormerIsDraft(!player || player->tutManager.m_isTutorial);
}

// Where two people play in one synchronised folder at a time, each finds the other's game whenever theirs is saved.
constexpr double secondsBetweenChoices = 600;
// A sync tool may yet have to bring the rest of a game.
constexpr double secondsBetweenLooks = 20;
double s_nextChoice = 0; // in game time
} // namespace

std::optional<GuardedFile::Unread> SavedGame::findUnread() {
	const GuardedFile& file = preferences().file();
	if (file.unread() || file.unreadFormer()) preferences().readAgain();
	if (file.unread()) return file.unread();
	const bool needsFormer = file.unreadFormer() && !SaveDocument::readWhole(preferences().text(saveKey));
	return needsFormer ? file.unreadFormer() : std::nullopt;
}

void SavedGame::recover() {
	const auto player = loadBest();
	if (!player && !isGameExpected()) forgetLostGame();
	preferences().file().setFormerIsDraft(true); // until the first save tells
	lookAtFormer(player.get());
}

std::unique_ptr<Player> SavedGame::load() {
	auto player = loadBest();
	if (!player && isGameExpected()) return nullptr;
	if (!player) {
		forgetLostGame();
		player = std::make_unique<Player>();
	}
	takeInStoreAccount(*player);
	return player;
}

void SavedGame::giveUp() {
	forgetLostGame();
	preferences().flush();
	OnGivenUp();
}

void SavedGame::store(const std::string& document) {
	// From the first save on there is a game to fall back on.
	if (!isGameExpected()) preferences().renewFormer();
	if (preferences().file().isFormerDraft()) weighFormer(document);
	preferences().set(saveKey, document);
	preferences().set(hasSaveKey, 1);
}

bool SavedGame::keepAsReplaced() { return !preferences().has(saveKey) || KeptGames::keep(preferences().text(saveKey)); }

ServerSaveData SavedGame::stateAsLeft() {
	const Player& player = Player::instance();
	ServerSaveData state = ServerSaveData::of(player);
	if (!player.m_historyBefore.includes(player.m_history)) return state;
	state.saveTimeStamp = player.m_savedBefore;
	state.savedOn = player.m_savedOnBefore;
	return state;
}

// A sync tool may have brought the word from another computer, and the file with it.
std::optional<SavedGame::Damage> SavedGame::untoldDamage() {
	if (!preferences().has(outcomeKey)) return std::nullopt;
	const std::filesystem::path kept = preferences().text(keptFileKey);
	return Damage{static_cast<Outcome>(preferences().number(outcomeKey)),
	              kept.empty() ? kept : preferences().file().path().parent_path() / kept.filename()};
}

void SavedGame::damageWasTold() {
	const auto told = untoldDamage();
	forgetUntold();
	if (!told || told->outcome != Outcome::Replaced) return;
	s_nextChoice = Time::now() + secondsBetweenChoices;
	dropIfRepeated(told->keptFile); // the player has chosen it
}

void SavedGame::noteReplaced(std::filesystem::path keptFile) {
	const std::string document = Preferences::textOf(keptFile, saveKey);
	const auto found = ServerSaveData::read(document);
	const bool isFurthest = KeptGames::makeRoom(keptFile);
	// It came just before the game was written, and must be written again before the file may go.
	if (found && SyncedGames::goOnWith(document, *found) && !preferences().flush()) return;
	offerChoice(keptFile, isFurthest);
}

bool SavedGame::isChoiceDue() {
	const auto untold = untoldDamage();
	return untold && untold->outcome == Outcome::Replaced && Time::now() >= s_nextChoice;
}

std::string SavedGame::findOtherGame() {
	const std::string keptFile = untoldDamage()->keptFile;
	std::string document = KeptGames::latestStateOf(Preferences::textOf(keptFile, saveKey));
	const auto found = ServerSaveData::read(document);
	if (found && hasNews(*found)) return document;
	if (found) {
		forgetUntold();
		dropIfRepeated(keptFile);
	} else {
		s_nextChoice = Time::now() + secondsBetweenLooks;
	}
	return "";
}
