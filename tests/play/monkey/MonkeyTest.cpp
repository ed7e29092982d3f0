// TARNWICK_MONKEY_SEED and TARNWICK_MONKEY_INPUTS choose another or a longer run; TARNWICK_MONKEY_TELLS prints each
// input.

#include "tests/play/monkey/Monkey.h"

#include "core/Player.h"
#include "heroes/CatTypeDatabase.h"
#include "shop/Purchaser.h"

#include <gtest/gtest.h>

namespace {
int chosen(const char* variable, int otherwise) {
	const char* const text = std::getenv(variable);
	return text ? std::atoi(text) : otherwise;
}

// Each test of a story is ended like a killed game.
void letLoose(Play& play, int sitting) {
	Purchaser::instance();
	Monkey monkey(play, 10 * chosen("TARNWICK_MONKEY_SEED", 1) + sitting);
	monkey.play(chosen("TARNWICK_MONKEY_INPUTS", 150));
	if (!Player::instance().tutManager.m_isTutorial) monkey.expectWayHome();
}

void openGrownGame(Play& play, int level, int heroes, int wealth) {
	play.open("Game");
	Player& player = Player::instance();
	player.garrison.overwriteLevel(level);
	player.garrison.setFortress_Limit(heroes + 8);
	player.QuestM.SetStoryIndex(level / 3);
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
} // namespace

PLAY(BearsAMonkeyInANewGame) {
	play.openAsNewcomer("Game");
	letLoose(play, 0);
}

PLAY_AFTER(BearsAMonkeyInANewGame, BearsAMonkeyInANewGameAfterARestart) {
	play.openAsNewcomer("Game");
	letLoose(play, 1);
}

PLAY(BearsAMonkeyInAMiddleGame) {
	openGrownGame(play, 15, 20, 150);
	letLoose(play, 2);
}

PLAY(BearsAMonkeyInALateGame) {
	openGrownGame(play, 60, 120, 20'000);
	letLoose(play, 3);
}

PLAY_AFTER(BearsAMonkeyInALateGame, BearsAMonkeyInALateGameAfterARestart) {
	play.open("Game");
	letLoose(play, 4);
}
