// What the frames of match-three's longest cascade cost, against a frame of the hall: a rainbow turns a fifth of the
// board into bombs, which go off together and leave it to be filled anew.

#include "bench/Comparison.h"
#include "bench/Frames.h"
#include "engine/scene/World.h"
#include "minigames/MinigameScreen.h"
#include "minigames/matchthree/MatchThreeBoardManager.h"

#include <algorithm>
#include <cstdio>

namespace {
// How long each frame took, the slowest last.
std::vector<double> playCascade(Application& game) {
	settleIn(game, "MatchThreeScene");
	World::findAll<MinigameScreen>().front()->StartGame();
	MatchThreeBoardManager& board = *World::findAll<MatchThreeBoardManager>().front();
	while (!board.isFree()) game.frame();

	const Cell rainbow{3, 3}, bomb{4, 3};
	board.rules().GetTile(rainbow)->type = TileType::Rainbow;
	board.rules().GetTile(bomb)->type = TileType::Bomb;
	board.rules().SwapTile(rainbow, bomb);
	std::vector<double> frames;
	while (!board.isFree()) frames.push_back(usualTime([&] { wholeFrame(game); }, 1));
	std::ranges::sort(frames);
	return frames;
}
} // namespace

void benchCascade(Application& game) {
	constexpr int rounds = 5;
	std::vector<std::pair<double, double>> results; // the ratio, and the cascade's time
	for (int round = 0; round < rounds; ++round) {
		settleIn(game, "Game");
		const double hall = usualTime([&] { wholeFrame(game); }, 45);
		const std::vector<double> frames = playCascade(game);
		const double busy = frames[frames.size() * 9 / 10]; // the slowest of all is the machine's noise
		results.emplace_back(busy / hall, busy);
	}
	std::ranges::sort(results);
	const auto [ratio, time] = results[rounds / 2];
	std::printf("%-58s %5.2f times a frame of the hall (%.2f ms)\n", "a busy frame of the longest cascade", ratio,
	            time);
}
