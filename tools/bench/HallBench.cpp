// What a frame of the hall costs a player with as many heroes as one can own, against one with eight. The first
// sees ten figures, since heroes from storage fill the hall.

#include "bench/Comparison.h"
#include "core/Player.h"
#include "engine/application/Application.h"
#include "engine/scene/Scenes.h"

#include <algorithm>
#include <cstdio>

namespace {
void ownHeroes(std::size_t count) {
	CatCollection& roster = Player::instance().cats;
	std::vector<int> ids = roster.getAllCatsIDs();
	for (std::size_t owned = ids.size(); owned < count; ++owned) roster.GenerateNewCat("knight_common");
	for (; ids.size() > count; ids.pop_back()) roster.removeCat(ids.back());
}

double hallFrameWith(Application& game, std::size_t heroes) {
	constexpr int settling = 15, measured = 45;
	ownHeroes(heroes);
	Scenes::load("Game");
	for (int frame = 0; frame < settling; ++frame) game.frame(); // sprites arrive, and the roster is saved
	const auto wholeFrame = [&] {
		game.frame();
		game.screen().picture({0, 0, 1, 1}); // waits until it is drawn
	};
	return usualTime(wholeFrame, measured);
}
} // namespace

// Turn by turn, so that a busy machine slows both alike.
void benchHall(Application& game) {
	constexpr int rounds = 5;
	std::vector<std::pair<double, double>> results; // the ratio, and the time with many
	for (int round = 0; round < rounds; ++round) {
		const double few = hallFrameWith(game, 8), many = hallFrameWith(game, GarrsionData::_maxFortressLimit);
		results.emplace_back(many / few, many);
	}
	std::ranges::sort(results);
	const auto [ratio, time] = results[rounds / 2];
	std::printf("%-58s %5.2f times one with 8 (%.2f ms)\n", "a frame of the hall with 504 heroes owned", ratio, time);
}
