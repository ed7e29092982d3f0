#include "app/startup/LoadNewPlayerManager.h"
#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/save/DamagedSave.h"
#include "core/save/ZevrinJSON.h"
#include "core/scenes/CoroutineManager.h"
#include "engine/data/Preferences.h"
#include "frame/popups/DefaultAndroidPopup.h"
#include "online/saves/GPG_CloudSaveSystem.h"
#include "services/GameAnalyticsManager.h"

using Severity = GameAnalyticsManager::Severity;

namespace {
// Set while a save is under way, however it ends.
bool s_isSaving = false;
struct Saving {
	Saving() { s_isSaving = true; }
	~Saving() { s_isSaving = false; }
};
// Another game is about to take the player's place: nothing may be saved over it.
bool s_isHeld = false;
bool s_shouldFlush = false;

// After so many the player is asked to restart the game, and nothing more is tried.
constexpr int mostFailedLoads = 5;
int s_failedLoads = 0;
bool hasGivenUp() { return s_failedLoads == mostFailedLoads; }

Preferences& preferences() { return Preferences::instance(); }

void store(const std::string& document) {
	preferences().set("save", document);
	preferences().set("hasSave", 1);
}

std::string written(const Player& player, JsonWriter::Style style) {
	JsonWriter writer(std::move(style));
	writeValue(writer, player);
	return writer.take();
}

void InternalSave() {
	if (s_isHeld) return;
	Log::debug("Player | InternalSave()");
	Player& player = Player::instance();
	player.totalSavePoints += 1e-7f;
	player.m_saveTimeStamp = ZevrinTimeWrapper::Now();

	int count = 0;
	std::string errors;
	const auto collect = [&](const std::exception& error) {
		++count;
		errors += joined(error.what(), '\n');
		return true;
	};
	const std::string document = written(player, {.indent = 2, .onError = collect});
	if (count > 0) {
		GameAnalyticsManager::NewErrorEvent(
		    Severity::Debug,
		    joined("Player InternalSave() | Failed serializing saved Player | Errors (Count: ", count, "): ", errors));
	}

	store(document);
	if (std::exchange(s_shouldFlush, false)) {
		Player::flush();
	} else {
		preferences().keep();
	}
	if (GPG_CloudSaveSystem::Instance().m_saveStringUsed) GPG_CloudSaveSystem::Instance().SaveToCloud(document);
}

Task SaveSoon() {
	if (s_isSaving) co_return;
	const Saving saving;
	if (!Player::instance().tutManager.m_isTutorial) co_await seconds(0.1);
	InternalSave();
}

// Old documents put two classes where they no longer are.
void renameOldClasses(std::string& document) {
	for (const std::string_view name : {"Quest", "TimedBuff"}) {
		const std::string old = joined(R"("$type": "Zevrin.)", name, ", ", savedModule, '"');
		for (auto at = document.find(old); at != document.npos; at = document.find(old, at)) {
			document.erase(at + old.find("Zevrin."), std::string_view("Zevrin.").size());
		}
	}
}

// Members that this version of the game can't use are passed over when the handler says so.
std::unique_ptr<Player> read(const std::string& document, JsonErrorHandler onUnusable = {}) {
	auto player = std::make_unique<Player>();
	JsonReader reader(document);
	reader.setErrorHandler(std::move(onUnusable));
	readValue(reader, *player);
	reader.end();
	return player;
}

void reportUnreadable(const std::exception& error) {
	GameAnalyticsManager::NewErrorEvent(Severity::Critical, joined("Player Exception: ", error.what()));
}

std::unique_ptr<Player> readWhole(std::string document) {
	if (document.empty()) return nullptr;
	try {
		renameOldClasses(document);
		return read(document);
	} catch (const std::exception& error) {
		reportUnreadable(error);
		return nullptr;
	}
}

// The player is told of it in the hall, also when that is only after a restart.
void rememberDamage(bool isLost) {
	const auto file = preferences().takeDamagedFile();
	if (!file.empty()) preferences().set(isLost ? DamagedSave::isLost : DamagedSave::gaveWay, file.native());
}

// Where the last save can't be read, the one before it is. Only without that one the last is repaired, for a repair
// can't tell what is missing.
std::unique_ptr<Player> loadSaved() {
	if (hasGivenUp()) return nullptr;
	const std::string last = preferences().text("save");
	const bool hasSave = preferences().number("hasSave") == 1;
	std::unique_ptr<Player> player = readWhole(last);
	if (!player && !last.empty()) {
		player = readWhole(preferences().former().text("save"));
		if (!player) player = Player::deserializePlayer(last);
		if (player || !hasSave) preferences().putAside("the saved game in it can't be read");
	}
	const bool isNew = !player && !hasSave;
	if (isNew) player = std::make_unique<Player>();
	if (player) rememberDamage(isNew);
	return player;
}

void reportFailedLoad() {
	if (hasGivenUp() || ++s_failedLoads < mostFailedLoads) return;
	GameAnalyticsManager::NewErrorEvent(Severity::Critical,
	                                    joined("Player  Load() Can't load. Load to slow. ", s_failedLoads - 1));
	DefaultAndroidPopup::restartPopup("Error (Code: 103). Could not Load properly. Please restart application.");

	// Or the restart would end here again.
	preferences().putAside("there is nothing left of the saved game in it");
	rememberDamage(true);
	preferences().remove("save");
	preferences().remove("hasSave");
	preferences().flush();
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
	if (!isLoaded) return;
	s_shouldFlush = true;
	InternalSave();
}

void Player::flush() {
	Log::debug("Player Saving TOOOOO DISK NOW");
	preferences().flush();
}

std::string Player::getSave() const { return written(*this, GetDefaultJsonSerializerSettings()); }

void Player::SetIsSaving(bool isSaving) { s_isHeld = isSaving; }

bool Player::CreateNewSave(const std::string& document) {
	// What a server answers instead of a save can be a fine document, too.
	const bool isSave = document.find("\"garrison\"") != document.npos;
	const auto player = isSave ? deserializePlayer(document) : nullptr;
	if (!player) {
		Log::error("This is no saved game; the player's own one stays: ", std::string_view(document).substr(0, 200));
		return false;
	}
	SetIsSaving(true);
	store(written(*player, {.indent = 2}));
	flush();
	LoadNewPlayerManager::SceneAfterLoad = "Game";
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
	loading = false;
	isLoaded = player != nullptr;
	isLoaded ? makeCurrent(std::move(player)) : reportFailedLoad();
	OnPlayerLoaded();
	if (isLoaded && !instance().tutManager.m_isTutorial) repairStations(instance().garrison);
}

void Player::Load(const std::string& document) {
	if (auto player = deserializePlayer(document)) makeCurrent(std::move(player));
}

void Player::makeCurrent(std::unique_ptr<Player> player) {
	s_instance = std::move(player);
	isLoaded = true;
	ExternalTimer::OnTimerTick.add(s_instance.get(), &Player::AddTotalSecondsInGame);
}

void Player::Clear() {
	s_instance = std::make_unique<Player>();
	preferences().removeAll();
	flush();
}

// Cuts out line by line what can't be read. The members that stood there keep their first values.
std::unique_ptr<Player> Player::deserializePlayer(std::string document) {
	constexpr int mostRepairs = 100;
	const auto passOver = [](const std::exception& error) {
		reportUnreadable(error);
		return true;
	};
	renameOldClasses(document);
	for (int repairs = 0; repairs < mostRepairs; ++repairs) {
		try {
			return read(document, passOver);
		} catch (const JsonError& error) {
			reportUnreadable(error);
			const int line = error.line - 1;
			const std::string text = ZevrinJSON::GetLineFromString(document, line).value_or("");
			if (text.empty()) return nullptr;
			Log::info("Player | deserializeJSON, tries to load save (", repairs + 1, ")");
			Log::error("Player | deserializeJSON(str) Msg:", error.what(), ", Line: ", text);
			document = ZevrinJSON::RemoveLineFromString(std::move(document), line);
		}
	}
	GameAnalyticsManager::NewErrorEvent(
	    Severity::Critical,
	    joined("Player  | deserializeJSON(str): Player deserialize tries went over limit (", mostRepairs, ")"));
	return nullptr;
}
