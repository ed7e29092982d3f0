// `tools/monkey` lets many monkeys play for long. One of them can be watched again: TARNWICK_MONKEY_SEED,
// TARNWICK_MONKEY_SITTINGS and TARNWICK_MONKEY_INPUTS say which one and how long it plays, TARNWICK_MONKEY_TELLS=1
// prints each input.

#include "tests/play/monkey/Monkey.h"

#include "core/Player.h"
#include "engine/base/Clock.h"
#include "heroes/CatTypeDatabase.h"
#include "tests/play/online/FarServer.h"

#include <gtest/gtest.h>

#include <fstream>

namespace {
int chosen(const char* variable, int otherwise) {
	const char* const text = std::getenv(variable);
	return text ? std::atoi(text) : otherwise;
}

int sittings() { return chosen("TARNWICK_MONKEY_SITTINGS", 2); }

// For whoever adds up many runs.
void report(const Monkey& monkey) {
	const char* const file = std::getenv("TARNWICK_MONKEY_REPORT");
	if (!file) return;
	std::string lines = joined("inputs ", monkey.inputs(), "\n");
	for (const std::string& place : monkey.places()) lines += place + "\n";
	std::ofstream(file, std::ios::app) << lines;
}

enum class Game { New, Middle, Late };

void openGrownGame(Play& play, Random& chance, Game game) {
	const bool isLate = game == Game::Late;
	const int level = chance.range(isLate ? 30 : 5, isLate ? 61 : 25), heroes = isLate ? 120 : 20;
	const int wealth = isLate ? 20'000 : 150;
	play.open("Game");
	Player& player = Player::instance();
	player.m_has60FPS = false;
	player.garrison.overwriteLevel(level);
	player.garrison.setFortress_Limit(heroes + 8);
	player.QuestM.SetStoryIndex(std::min(level / 3, 20));
	const std::vector<std::string>& kinds = CatTypeDatabase::instance().getBaseTypes();
	for (int hero = 0; hero < heroes; ++hero) player.cats.GenerateNewCat(kinds[hero % kinds.size()] + "_common");
	for (const auto& [name, value] : enumNames(RewardEnum{}).all()) {
		const auto kind = static_cast<RewardEnum>(value);
		if (GarrsionData::counts(kind))
			player.garrison.setAmount(kind, kind == RewardEnum::Gold ? 100 * wealth : wealth);
	}
	player.m_shownStartPopups = false;
	play.open("Game");
}

// The first sitting begins on any day of the year. Every other one ends like a killed game.
void letLoose(Play& play, Game game) {
	const int seed = (chosen("TARNWICK_MONKEY_SEED", 1) * 3 + static_cast<int>(game)) * 100 + Play::sitting();
	Random chance(seed);
	std::optional<FarServer> server; // else the game has its own
	if (chance.range(0, 3) == 0) server.emplace();
	if (Play::sitting() == 0) Clock::set(Clock::now().addDays(chance.range(0, 365)));
	if (Play::sitting() == 0 && game != Game::New) {
		openGrownGame(play, chance, game);
	} else {
		play.open("Start");
	}
	Monkey monkey(play, seed);
	monkey.play(chance.range(5, 60));
	if (!Application::isQuitting()) monkey.enterGame();
	monkey.play(chosen("TARNWICK_MONKEY_INPUTS", 150));
	report(monkey);
	if (Application::isQuitting()) return play.quit();
	if (!Player::instance().tutManager.m_isTutorial) monkey.expectWayHome();
	if (chance.range(0, 2) == 0) play.quit();
}
} // namespace

PLAY_IN_SITTINGS(BearsAMonkeyInANewGame, sittings()) { letLoose(play, Game::New); }

PLAY_IN_SITTINGS(BearsAMonkeyInAMiddleGame, sittings()) { letLoose(play, Game::Middle); }

PLAY_IN_SITTINGS(BearsAMonkeyInALateGame, sittings()) { letLoose(play, Game::Late); }
