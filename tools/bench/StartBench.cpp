// How long a player waits, from the launch to the title and from there to the hall, and what the game costs from then
// on.

#include "bench/Comparison.h"
#include "bench/StartedGame.h"
#include "engine/draw/Camera.h"
#include "engine/draw/SpriteRenderer.h"

#include <algorithm>
#include <cstdio>

void benchCascade(Application& game);
void benchBattle(Application& game);
void benchRoster(Application& game);

namespace {
std::unique_ptr<StartedGame> s_title;

void showTitle() { s_title = std::make_unique<StartedGame>(StartedGame::Place::Title); }

void showOnePicture() {
	Application game("Tarnwick", 1280, 720, Screen::Place::Memory);
	Object::make("Camera")->add<Camera>();
	Sprite picture("<svg viewBox='0 0 50 50'><rect width='50' height='50'/></svg>");
	Object::make("Picture")->add<SpriteRenderer>()->setSprite(picture);
	game.frame();
	game.screen().picture({0, 0, 1, 1});
}

// Most of a launch is the graphics driver's. What the game adds must not grow with its content.
void benchTitle() {
	constexpr int rounds = 7;
	const auto timed = [](void (*show)()) {
		const auto take = [show] {
			const Figures figures{{"time", usualTime(show, 1)}};
			s_title.reset(); // tidying up is no part of the launch
			return figures;
		};
		return takenAlone(take)["time"];
	};
	double title = timed(showTitle), picture = timed(showOnePicture);
	for (int round = 1; round < rounds; ++round) {
		title = std::min(title, timed(showTitle));
		picture = std::min(picture, timed(showOnePicture));
	}
	limit("from the launch to the title", title / picture, "opening a window with one picture", 2);
}
} // namespace

void benchStart() {
	benchTitle();
	const StartedGame started;
	std::printf("%-58s %s\n", "from the launch to the title", started.toTitle().c_str());
	std::printf("%-58s %s\n", "from \"Play\" to the hall", started.toHall().c_str());
	benchCascade(started.game());
	benchBattle(started.game());
	benchRoster(started.game());
}
