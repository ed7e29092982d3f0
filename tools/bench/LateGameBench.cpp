// What a year of play costs: a late game against a new one, and against a frame of its own hall.

#include "bench/Comparison.h"
#include "bench/Frames.h"
#include "bench/Players.h"
#include "bench/StartedGame.h"
#include "core/Player.h"
#include "core/scenes/CoroutineManager.h"
#include "frame/screens/Window.h"

#include <algorithm>
#include <cstdio>

namespace {
// Asks for a save and has it done at once, as it is while the player is taught.
void save() {
	Player& player = Player::instance();
	CoroutineManager::instance().stopTasks(); // one that waits already would take this one's place
	player.tutManager.m_isTutorial = true;
	Player::Save(false);
	player.tutManager.m_isTutorial = false;
}

// And waits until nothing moves in it any more.
void openShop(Application& game) {
	Lazy<Window>("Shop")->Show();
	for (int passed = 0; passed < 120; ++passed) game.frame();
}

// Turn by turn, and the best of several rounds, so that a busy machine slows all alike.
Figures hallsAndSave() {
	constexpr int rounds = 8;
	const StartedGame started;
	Application& game = started.game();
	const SavedGarrison few = newGarrison(), young = youngGarrison(), all = lateGarrison();
	Figures best;
	const auto note = [&](const char* what, double now) {
		double& least = best.emplace(what, now).first->second;
		least = std::min(least, now);
	};
	const auto time = [&](const char* what, const std::function<void()>& work) { note(what, usualTime(work, 45)); };
	const auto frame = [&] { wholeFrame(game); };
	for (int round = 0; round < rounds; ++round) {
		goOnWith(game, few);
		time("new hall", frame);
		goOnWith(game, young);
		time("young hall", frame);
		goOnWith(game, all);
		time("late hall", frame);
		note("late hall's work", usualWork(frame, 45));
		note("save's work", usualWork(save, 45));
		openShop(game);
		time("shop", frame);
	}
	return best;
}
} // namespace

void benchLateGame() {
	Figures times = takenAlone(hallsAndSave);
	limit("a frame of the hall in a late game", times["late hall"] / times["young hall"],
	      "that of a new game in the same yard", 1.1);
	// Of which a castle, an event's decorations and ten heroes are a third.
	std::printf("%-58s %5.2f times that in a new one\n", "the same", times["late hall"] / times["new hall"]);
	limit("a frame of the shop, where nothing moves", times["shop"] / times["late hall"], "one of the hall", 0.1);
	limit("the work of a save in a late game", times["save's work"] / times["late hall's work"], "that of a frame", 2);
}
