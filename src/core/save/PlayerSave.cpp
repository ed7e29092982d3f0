#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/save/SavedGame.h"
#include "core/save/ZevrinJSON.h"
#include "engine/data/Preferences.h"
#include "frame/ExternalTimer.h"
#include "frame/popups/DefaultAndroidPopup.h"
#include "frame/scenes/CoroutineManager.h"
#include "online/saves/GPG_CloudSaveSystem.h"
#include "services/GameAnalyticsManager.h"

using Severity = GameAnalyticsManager::Severity;

namespace {
constexpr int mostRepairs = 100;
constexpr int mostFailedLoads = 5;
int s_failedLoads = 0;

// Set while a save is under way, however it ends.
bool s_isSaving = false;
struct Saving {
	Saving() { s_isSaving = true; }
	~Saving() { s_isSaving = false; }
};
// Another game is about to take the player's place: nothing may be saved over it.
bool s_isHeld = false;
bool s_shouldFlush = false;

std::string written(const Player& player, JsonWriter::Style style) {
	JsonWriter writer(std::move(style));
	writeValue(writer, player);
	return writer.take();
}

void InternalSave() {
	if (s_isHeld) return;
	Player& player = Player::instance();
	player.totalSavePoints += 1e-7f;
	player.m_saveTimeStamp = ZevrinTimeWrapper::Now();

	int count = 0;
	std::string errors;
	const std::string document = written(player, {.indent = 2, .onError = [&](const std::exception& error) {
		                                              ++count;
		                                              errors += joined(error.what(), '\n');
		                                              return true;
	                                              }});
	if (count > 0) {
		GameAnalyticsManager::NewErrorEvent(
		    Severity::Debug,
		    joined("Player InternalSave() | Failed serializing saved Player | Errors (Count: ", count, "): ", errors));
	}

	SavedGame::store(document);
	if (std::exchange(s_shouldFlush, false)) {
		Player::flush();
	} else {
		Preferences::instance().keep();
	}
	if (GPG_CloudSaveSystem::Instance().m_saveStringUsed) GPG_CloudSaveSystem::Instance().SaveToCloud(document);
}

Task SaveSoon() {
	if (s_isSaving) co_return;
	const Saving saving;
	if (!Player::instance().tutManager.m_isTutorial) co_await seconds(0.1);
	InternalSave();
}

std::unique_ptr<Player> readAsItIs(const std::string& document) {
	auto player = std::make_unique<Player>();
	JsonReader reader(document);
	readValue(reader, *player);
	reader.end();
	return player;
}

// Old documents put two classes where they no longer are. Tells whether there was one of them.
bool renameOldClasses(std::string& document) {
	bool found = false;
	for (const std::string_view name : {"Quest", "TimedBuff"}) {
		const std::string old = joined(R"("$type": "Zevrin.)", name, ", ", savedModule, '"');
		for (auto at = document.find(old); at != document.npos; at = document.find(old, at)) {
			document.erase(at + old.find("Zevrin."), std::string_view("Zevrin.").size());
			found = true;
		}
	}
	return found;
}

std::unique_ptr<Player> read(std::string& document) {
	try {
		return readAsItIs(document);
	} catch (const JsonError&) {
		if (!renameOldClasses(document)) throw;
		return readAsItIs(document);
	}
}

void reportUnreadable(const JsonError& error) {
	GameAnalyticsManager::NewErrorEvent(Severity::Critical, joined("Player Exception: ", error.what()));
}

std::unique_ptr<Player> readWhole(std::string document) {
	try {
		return document.empty() ? nullptr : read(document);
	} catch (const JsonError& error) {
		reportUnreadable(error);
		return nullptr;
	}
}

// The last game that was saved. Where it is damaged, the one before it does; only without that one it is repaired, for
// a repair can't tell what is missing.
std::unique_ptr<Player> loadSaved() {
	const std::string last = SavedGame::last();
	if (SavedGame::isWhole()) {
		if (auto player = readWhole(last)) return player;
	}
	if (!last.empty()) Log::error("The last save is damaged; it is kept under \"damagedSave\"");
	SavedGame::putAside();
	auto player = readWhole(SavedGame::former());
	if (!player && !last.empty()) player = Player::deserializePlayer(last);
	if (player) SavedGame::store(written(*player, {.indent = 2}));
	return player;
}

void reportFailedLoad() {
	if (s_failedLoads >= mostFailedLoads) return;
	if (++s_failedLoads < mostFailedLoads) return;
	GameAnalyticsManager::NewErrorEvent(Severity::Critical,
	                                    joined("Player  Load() Can't load. Load to slow. ", s_failedLoads - 1));
	DefaultAndroidPopup::restartPopup("Error (Code: 103). Could not Load properly. Please restart application.");
	SavedGame::forget(); // or the restart would end here again
}

// What was bought counts, whatever else a document says.
bool repairStation(const char* material, int level, GarrsionData& garrison, void (GarrsionData::*setLevel)(int)) {
	int proven = level;
	for (int number = 2; number <= 10; ++number) {
		const std::string id = joined("upgrade.", material, ".level", number);
		if (garrison.hasBought(id)) proven = std::max(proven, number - 1);
	}
	if (proven == level) return false;
	(garrison.*setLevel)(proven);
	Log::info("StationLevelFix: Fixed ", material, " station level to ", proven);
	return true;
}

void repairStations(GarrsionData& garrison) {
	const bool metal = repairStation("metal", garrison.MetalLevel(), garrison, &GarrsionData::setMetalLevel);
	const bool wood = repairStation("wood", garrison.WoodLevel(), garrison, &GarrsionData::setWoodLevel);
	const bool cloth = repairStation("cloth", garrison.ClothLevel(), garrison, &GarrsionData::setClothLevel);
	if (metal || wood || cloth) Player::Save(false);
}
} // namespace

JsonWriter::Style Player::GetDefaultJsonSerializerSettings() {
	return {.indent = 2, .nonFiniteAsText = true, .onError = [](const std::exception& error) {
		        Log::error("JSON Deserialization Error: ", error.what());
		        return false;
	        }};
}

void Player::Save(bool saveToDisk) {
	s_shouldFlush |= saveToDisk;
	TutorialSave();
}

void Player::TutorialSave() { CoroutineManager::instance().start(SaveSoon()); }

void Player::SaveNow() {
	s_shouldFlush = true;
	InternalSave();
}

void Player::flush() { Preferences::instance().flush(); }

std::string Player::getSave() const { return written(*this, GetDefaultJsonSerializerSettings()); }

void Player::SetIsSaving(bool isSaving) { s_isHeld = isSaving; }

bool Player::CreateNewSave(const std::string& document) {
	const auto player = deserializePlayer(document);
	if (!player) return false;
	SetIsSaving(true);
	SavedGame::store(written(*player, {.indent = 2}));
	flush();
	ZevUtil::LoadScene("LoadPlayerSaveScene");
	return true;
}

bool Player::isPlayerLoaded() {
	if (!isLoaded && !loading) Load();
	return isLoaded;
}

void Player::Load() {
	loading = true;
	auto player = loadSaved();
	if (!player && !SavedGame::exists() && s_failedLoads < mostFailedLoads) player = std::make_unique<Player>();
	isLoaded = player != nullptr;
	if (isLoaded) {
		s_instance = std::move(player);
	} else {
		reportFailedLoad();
	}
	loading = false;
	OnPlayerLoaded();

	if (!s_instance) return;
	if (isLoaded && !s_instance->tutManager.m_isTutorial) repairStations(s_instance->garrison);
	ExternalTimer::OnTimerTick.remove(s_instance.get(), &Player::AddTotalSecondsInGame);
	ExternalTimer::OnTimerTick.add(s_instance.get(), &Player::AddTotalSecondsInGame);
}

void Player::Load(const std::string& document) {
	auto player = deserializePlayer(document);
	if (!player) return;
	s_instance = std::move(player);
	isLoaded = true;
}

void Player::Clear() {
	s_instance = std::make_unique<Player>();
	Preferences::instance().removeAll();
	flush();
}

// Cuts out line by line what can't be read. The members that stood there keep their first values.
std::unique_ptr<Player> Player::deserializePlayer(std::string document) {
	for (int repairs = 0; repairs < mostRepairs; ++repairs) {
		try {
			return read(document);
		} catch (const JsonError& error) {
			reportUnreadable(error);
			if (!error.syntax) return nullptr;
			const int line = error.line - 1;
			const std::string text = ZevrinJSON::GetLineFromString(document, line).value_or("");
			if (text.empty()) return nullptr;
			Log::error("Player | deserializeJSON(str) Msg:", error.what(), ", Line: ", text);
			document = ZevrinJSON::RemoveLineFromString(std::move(document), line);
		}
	}
	GameAnalyticsManager::NewErrorEvent(
	    Severity::Critical,
	    joined("Player  | deserializeJSON(str): Player deserialize tries went over limit (", mostRepairs, ")"));
	return nullptr;
}
