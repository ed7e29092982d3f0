// `tools/monkey` lets many monkeys play for long. One of them can be watched again: TARNWICK_MONKEY_SEED,
// TARNWICK_MONKEY_SITTINGS and TARNWICK_MONKEY_INPUTS say which one and how long it plays, TARNWICK_MONKEY_TELLS=1
// prints each input.

#include "tests/play/monkey/Monkey.h"

#include "core/Player.h"
#include "core/save/SaveDocument.h"
#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "heroes/CatTypeDatabase.h"
#include "story/tutorial/PopupTutorialStrings.h"
#include "tests/play/online/FarServer.h"

#include <gtest/gtest.h>

#include <fstream>

namespace {
int chosen(const char* variable, int otherwise) {
	const char* const text = std::getenv(variable);
	return text ? std::atoi(text) : otherwise;
}

int sittings() { return chosen("TARNWICK_MONKEY_SITTINGS", 2); }

// Adds what the monkey has done to the file that sums up many runs.
void report(const Monkey& monkey) {
	const char* const file = std::getenv("TARNWICK_MONKEY_REPORT");
	if (!file) return;
	std::string lines = joined("inputs ", monkey.inputs(), "\n");
	for (const std::string& place : monkey.places()) lines += place + "\n";
	std::ofstream(file, std::ios::app) << lines;
}

enum class Game { New, Middle, Late };

// Begins in the middle of a game in which some lessons are still to be read and some things are lacking.
void openGrownGame(Play& play, Random& chance, Game game) {
	const bool isLate = game == Game::Late;
	const int level = chance.range(isLate ? 30 : 2, isLate ? 61 : 25), heroes = isLate ? 120 : 20;
	const int wealth = isLate ? 20'000 : 150;
	play.open("Game");
	std::string document = SaveDocument::write(Player::instance());
	for (const std::string lesson : PopupTutorialStrings::all) {
		if (chance.range(0, 3) == 0) document.replace(document.find(lesson), lesson.size(), "unread");
	}
	Player::Load(document);
	Player& player = Player::instance();
	player.m_has60FPS = false;
	player.garrison.overwriteLevel(level);
	player.garrison.setFortress_Limit(heroes + 8);
	player.QuestM.SetStoryIndex(std::clamp(level / 3, 1, 20));
	const std::vector<std::string>& kinds = CatTypeDatabase::instance().getBaseTypes();
	for (int hero = 0; hero < heroes; ++hero) player.cats.GenerateNewCat(kinds[hero % kinds.size()] + "_common");
	for (const auto& [name, value] : enumNames(RewardEnum{}).all()) {
		const auto kind = static_cast<RewardEnum>(value);
		if (GarrsionData::counts(kind) && chance.range(0, 6) > 0)
			player.garrison.setAmount(kind, kind == RewardEnum::Gold ? 100 * wealth : wealth);
	}
	player.m_shownStartPopups = false;
	play.open("Game");
}

// A player who has an account may go on with it on another computer, where a small game has begun.
void signIn(Play& play, Random& chance) {
	moveToAnotherComputer();
	openGrownGame(play, chance, Game::Middle);
	Monkey(play, 1).expectWayHome();
	signInFromTheHall(play);
}

void damageSavedGame(Play& play, bool entirely) {
	play.expectError("cannot use");
	Files::write(Files::dataFolder() / "preferences.json", "{");
	if (entirely) Files::write(Files::dataFolder() / "preferences.json.before", "{");
}

// The first sitting begins on any day of the year. Every other one ends like a killed game.
void letLoose(Play& play, Game game) {
	const int story = chosen("TARNWICK_MONKEY_SEED", 1) * 3 + static_cast<int>(game);
	const int seed = story * 100 + Play::sitting();
	Random chance(seed);
	const bool isFirst = Play::sitting() == 0, hasAccount = story % 4 == 0;
	std::optional<FarServer> server; // else the game has its own
	if (hasAccount) server.emplace();
	if (isFirst) Clock::set(Clock::now().addDays(chance.range(0, 365)));
	if (hasAccount && (isFirst || chance.range(0, 4) == 0)) {
		signIn(play, chance);
	} else if (isFirst && game != Game::New) {
		openGrownGame(play, chance, game);
	} else {
		if (!isFirst && chance.range(0, 12) == 0) damageSavedGame(play, chance.range(0, 2) == 0);
		play.open("Start");
	}
	Monkey monkey(play, seed);
	monkey.play(chance.range(5, 60));
	if (!Application::isQuitting()) monkey.enterGame();
	// Both take more patience than a monkey has: many boxes of heroes, and eleven taps on the version.
	if (hasAccount && chance.range(0, 3) == 0) play.show(chance.pick(std::array{"LikeTheGamePopup", "Zevrin_DebugConsole"}));
	monkey.play(chosen("TARNWICK_MONKEY_INPUTS", 150));
	report(monkey);
	if (Application::isQuitting() || chance.range(0, 3) == 0) return play.quit(); // in the midst of whatever it is
	if (!Player::instance().tutManager.m_isTutorial) monkey.expectWayHome();
	if (chance.range(0, 2) == 0) play.quit();
}
} // namespace

PLAY_IN_SITTINGS(BearsAMonkeyInANewGame, sittings()) { letLoose(play, Game::New); }

PLAY_IN_SITTINGS(BearsAMonkeyInAMiddleGame, sittings()) { letLoose(play, Game::Middle); }

PLAY_IN_SITTINGS(BearsAMonkeyInALateGame, sittings()) { letLoose(play, Game::Late); }
