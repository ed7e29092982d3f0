/*
 * Saves, loads and replaces the player's game. Ordinary requests wait a moment in a coroutine and
 * urgent ones go at once, but both end in InternalSave(), which does nothing while a change is
 * unfinished or another game is taking over. A replacement first keeps a copy of the present game,
 * then stores the new one and leaves it to a scene to load it. The flags at the top are shared by
 * all these paths.
 */
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/save/OneSave.h"
#include "core/save/SaveDocument.h"
#include "core/save/SavedGame.h"
#include "core/scenes/CoroutineManager.h"
#include "engine/data/Preferences.h"
#include "services/GameAnalyticsManager.h"

#include <climits>
#include <unistd.h>

namespace {
// Set while a save is under way, however it ends.
bool s_isSaving = false;
// Lives in the coroutine's frame, so the flag also falls if the coroutine is destroyed while it
// waits.
struct Saving {
	Saving() { s_isSaving = true; }
	~Saving() { s_isSaving = false; }
};
// Another game is about to take the player's place: nothing may be saved over it.
bool s_isBeingReplaced = false;
// A count, since these changes can be nested: an inner one that ends saves nothing while the outer
// one still lives.
int s_unfinishedChanges = 0;
bool isHeld() { return s_isBeingReplaced || s_unfinishedChanges > 0; }
// A wish for the disk outlasts saves that are held back, and is met by the next one that goes
// through.
bool s_shouldFlush = false;

// After so many the player is asked to restart the game, and nothing more is tried.
constexpr int mostFailedLoads = 5;
int s_failedLoads = 0;
bool hasGivenUp() { return s_failedLoads == mostFailedLoads; }

// With what the player has done since the last time counted in its history. That stands last, so little moves for it.
std::string documentOf(Player& player) {
	std::string document = SaveDocument::write(player);
	const std::string history = SaveDocument::history(player);
	// Looked up before counting, because afterwards the history's text is another one. It must
	// match what write() has put into the document, letter for letter, or replace() throws.
	const std::size_t place = document.rfind(history);
	if (player.m_history.count(document)) document.replace(place, history.size(), SaveDocument::history(player));
	return document;
}

std::string nameOfThisComputer() {
	char name[HOST_NAME_MAX + 1] = "";
	// The last byte stays zero, so even a name of full length is ended.
	gethostname(name, HOST_NAME_MAX);
	return name;
}

void InternalSave() {
	if (isHeld()) return;
	Log::debug("Player | InternalSave()");
	SavedGame::OnSaving();
	Player& player = Player::instance();
	player.totalSavePoints += 1e-7f;
	player.m_saveTimeStamp = ZevrinTimeWrapper::Now();
	// Never goes back, even when the computer's clock does.
	player.m_latestTime = std::max(player.m_latestTime, player.m_saveTimeStamp);
	player.m_savedOn = nameOfThisComputer();

	const std::string document = documentOf(player);
	SavedGame::store(document);
	if (std::exchange(s_shouldFlush, false)) {
		Player::flush();
	} else {
		Preferences::instance().keep();
	}
	SavedGame::OnSaved(document);
}

Task SaveSoon() {
	// A save that is already waiting writes the state at the end of its wait, so it covers this
	// request, too.
	if (s_isSaving || isHeld()) co_return;
	const Saving saving;
	if (!Player::instance().tutManager.m_isTutorial) co_await seconds(0.1);
	// Whether saves are held is checked again in there, since a change may have begun during the
	// wait.
	InternalSave();
}

void reportFailedLoad() {
	// Four failures are only counted, the fifth is reported and ends the attempts. Later calls
	// return at once, so there is one report.
	if (hasGivenUp() || ++s_failedLoads < mostFailedLoads) return;
	GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Critical,
	                                    joined("Player  Load() Can't load. Load to slow. ", s_failedLoads - 1));
	SavedGame::giveUp();
}

// With all that the player did since the last save.
bool keepReplacedGame() {
	// While a replacement is under way, the player in memory is the old one and must not be stored
	// over its successor.
	if (Player::isLoaded && !s_isBeingReplaced) SavedGame::store(documentOf(Player::instance()));
	return SavedGame::keepAsReplaced();
}

// Until the saved game is the player's, this one is saved no more.
void playSavedGame() {
	Player::SetIsSaving(true);
	ZevUtil::LoadScene("LoadPlayerSaveScene");
}

struct Station {
	const char* name;
	const char* upgrade;
	int (GarrsionData::*level)() const;
	void (GarrsionData::*setLevel)(int);
};
constexpr Station stations[] = {
    {"Metal", "upgrade.metal.level", &GarrsionData::MetalLevel, &GarrsionData::setMetalLevel},
    {"Wood", "upgrade.wood.level", &GarrsionData::WoodLevel, &GarrsionData::setWoodLevel},
    {"Cloth", "upgrade.cloth.level", &GarrsionData::ClothLevel, &GarrsionData::setClothLevel},
};

// What was bought counts, whatever else a document says.
void repairStations(GarrsionData& garrison) {
	bool isRepaired = false;
	for (const Station& station : stations) {
		// The upgrade with number n brings level n - 1. With level 0 and the upgrades 2 and 4
		// bought, the level becomes 1 and then 3. A level that is higher already is left as it is.
		for (int number = 2; number <= 10; ++number) {
			const std::string upgrade = joined(station.upgrade, number);
			if ((garrison.*station.level)() >= number - 1 || !garrison.hasBought(upgrade)) continue;
			(garrison.*station.setLevel)(number - 1);
			Log::info("StationLevelFix: Fixed ", station.name, " station level to ", number - 1, " (bought ", upgrade,
			          ")");
			isRepaired = true;
		}
	}
	if (!isRepaired) return;
	Player::Save(false);
	Log::info("StationLevelFix: Player save updated with corrected station levels");
}
} // namespace

OneSave::OneSave() : m_exceptions(std::uncaught_exceptions()) { ++s_unfinishedChanges; }

// The number of exceptions is compared with that at the beginning, not with zero, so that a change
// made while another exception unwinds the stack can still succeed.
OneSave::~OneSave() {
	// Must come first, or this very change would hold back its own save.
	--s_unfinishedChanges;
	if (std::uncaught_exceptions() == m_exceptions) {
		Player::SaveNow();
	} else {
		Log::warning("A change failed half way, so the game goes on from what was saved before");
		// This also holds back the save of an outer change, should the exception be caught before
		// that one ends.
		playSavedGame();
	}
}

JsonWriter::Style Player::GetDefaultJsonSerializerSettings() {
	return {.indent = 2, .nonFiniteAsText = true, .onError = [](const std::exception& error) {
		        Log::error("JSON Deserialization Error: ", error.what());
		        return false;
	        }};
}

void Player::Save(bool saveToDisk) {
	// Only ever adds the wish: Save(true) followed by Save(false) still reaches the disk.
	s_shouldFlush |= saveToDisk;
	TutorialSave();
}

void Player::TutorialSave() { CoroutineManager::instance().start(SaveSoon()); }

void Player::SaveNow() {
	// Before a game is loaded, a save would put a player without its progress over the stored one.
	if (!isLoaded) return;
	s_shouldFlush = true;
	InternalSave();
}

void Player::flush() {
	Log::debug("Player Saving TOOOOO DISK NOW");
	Preferences::instance().flush();
}

std::string Player::getSave() const {
	JsonWriter writer(GetDefaultJsonSerializerSettings());
	writeValue(writer, *this);
	return writer.take();
}

void Player::SetIsSaving(bool isSaving) { s_isBeingReplaced = isSaving; }

bool Player::canSave() { return isLoaded && !isHeld(); }

bool Player::CreateNewSave(const std::string& document) {
	// Read before anything is touched, so a bad document changes nothing.
	const auto player = SaveDocument::readWhole(document);
	if (!player) {
		Log::error("This is no whole saved game, so the player's own one stays");
		return false;
	}
	if (!keepReplacedGame()) return false;
	if (isLoaded) player->takePlaceOf(instance());
	SavedGame::store(SaveDocument::write(*player));
	Preferences::instance().renewFormer();
	flush();
	playSavedGame();
	return true;
}

bool Player::isPlayerLoaded() {
	// Something that asks during a load must not start a second one inside it. After a failure
	// each call tries again, and counts towards the limit.
	if (!isLoaded && !loading) Load();
	return isLoaded;
}

void Player::Load() {
	loading = true;
	auto player = hasGivenUp() ? nullptr : SavedGame::load();
	loading = false;
	if (!player) {
		isLoaded = false;
		return reportFailedLoad();
	}
	// The repairs below work on the current player, so it must be in place before them.
	makeCurrent(std::move(player));
	if (!instance().tutManager.m_isTutorial) repairStations(instance().garrison);
	instance().vipManager.checkLevelUp(); // a level may ask for fewer tokens than it did when they came
}

void Player::Load(const std::string& document) {
	// An unusable document leaves the current player in place.
	if (auto player = deserializePlayer(document)) makeCurrent(std::move(player));
}

void Player::Clear() {
	// The copy must exist before all preferences are removed.
	if (!keepReplacedGame()) return Log::error("The game is not cleared, since no copy of it can be kept");
	Preferences::instance().removeAll();
	flush();
	makeCurrent(std::make_unique<Player>());
}

// Takes a copy of the text, since the repair may cut lines out of it.
std::unique_ptr<Player> Player::deserializePlayer(std::string document) { return SaveDocument::repair(document); }
