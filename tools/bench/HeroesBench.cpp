// What the roster costs a player with as many heroes as one can own, against one with eight.

#include "bench/Comparison.h"
#include "bench/Frames.h"
#include "core/Player.h"
#include "engine/application/Application.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "frame/menus/IndexButton.h"
#include "heroes/roster/Icebox.h"

#include <algorithm>
#include <cstdio>

namespace {
void ownHeroes(std::size_t count) {
	CatCollection& roster = Player::instance().cats;
	std::vector<int> ids = roster.getAllCatsIDs();
	for (std::size_t owned = ids.size(); owned < count; ++owned) roster.GenerateNewCat("knight_common");
	for (; ids.size() > count; ids.pop_back()) roster.removeCat(ids.back());
}

// The usual time of some work in the roster. Turn by turn, so that a busy machine slows both players alike.
void compareRosters(Application& game, const char* what, int times, const std::function<void()>& work) {
	constexpr int rounds = 5;
	const auto timeWith = [&](std::size_t heroes) {
		ownHeroes(heroes);
		settleIn(game, "IceboxScene");
		return usualTime(work, times);
	};
	std::vector<std::pair<double, double>> results; // the ratio, and the time with many
	for (int round = 0; round < rounds; ++round) {
		const double few = timeWith(8), many = timeWith(GarrsionData::_maxFortressLimit);
		results.emplace_back(many / few, many);
	}
	std::ranges::sort(results);
	const auto [ratio, time] = results[rounds / 2];
	std::printf("%-58s %5.2f times that with 8 (%.2f ms)\n", joined(what, " with 504 heroes owned").c_str(), ratio,
	            time);
}
} // namespace

// Each with the frame that follows. Eight heroes have one page, which is turned to anew.
void benchRoster(Application& game) {
	compareRosters(game, "opening the roster", 5, [&] {
		Scenes::load("IceboxScene");
		for (int frame = 0; frame < 3; ++frame) wholeFrame(game); // it is built, filled, and dressed
	});
	compareRosters(game, "sorting the roster", 10, [&] {
		World::findAll<Icebox>().front()->sortList();
		wholeFrame(game);
	});
	compareRosters(game, "turning a page of the roster", 10, [&, page = 0]() mutable {
		World::findAll<IndexButton>().front()->SetIndex(++page % 2, true);
		wholeFrame(game);
	});
}
