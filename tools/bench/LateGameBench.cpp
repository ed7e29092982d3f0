// What a year of play costs: a late game against a new one, and against a frame of its own hall.

#include "bench/Comparison.h"
#include "bench/Frames.h"
#include "bench/Players.h"
#include "bench/StartedGame.h"
#include "core/Player.h"
#include "core/scenes/CoroutineManager.h"

#include <algorithm>
#include <limits>

namespace {
// Asks for a save and has it done at once, as it is while the player is taught.
void save() {
	Player& player = Player::instance();
	CoroutineManager::instance().stopTasks(); // one that waits already would take this one's place
	player.tutManager.m_isTutorial = true;
	Player::Save(false);
	player.tutManager.m_isTutorial = false;
}
// Turn by turn, and the best of several rounds, so that a busy machine slows all alike.
Figures hallsAndSave() {
	constexpr int rounds = 8;
	const StartedGame started;
	Application& game = started.game();
	const SavedGarrison few = newGarrison(), young = youngGarrison(), all = lateGarrison();
	double newHall = std::numeric_limits<double>::max(), youngHall = newHall, lateHall = newHall, saving = newHall;
	const auto hall = [&] { return usualTime([&] { wholeFrame(game); }, 45); };
	for (int round = 0; round < rounds; ++round) {
		goOnWith(game, few);
		newHall = std::min(newHall, hall());
		goOnWith(game, young);
		youngHall = std::min(youngHall, hall());
		goOnWith(game, all);
		lateHall = std::min(lateHall, hall());
		saving = std::min(saving, usualTime(save));
	}
	return {{"new hall", newHall}, {"young hall", youngHall}, {"late hall", lateHall}, {"save", saving}};
}
} // namespace

void benchLateGame() {
	Figures times = takenAlone(hallsAndSave);
	limit("a frame of the hall in a late game", times["late hall"] / times["new hall"], "that in a new one", 1.1);
	// A castle, an event's decorations and ten heroes are a third more to paint; this leaves them out.
	limit("the same", times["late hall"] / times["young hall"], "that of a new game in the same yard", 1.1);
	limit("what a save keeps a late game's frame waiting", times["save"] / times["late hall"], "such a frame", 0.25);
}
