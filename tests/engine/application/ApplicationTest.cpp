#include "engine/application/Application.h"
#include "engine/base/Clock.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Graphic.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <thread>

namespace {
constexpr int stretch = 20; // in frames, of which a late one may go undrawn

// Puts its window away for the second of three stretches, and quits after the last.
class PutAway : public Graphic {
public:
	SDL_Window* window = nullptr;
	int steps = 0;
	std::array<int, 3> drawn{};

	void draw(Batcher&) override { ++drawn[(steps - 1) / stretch]; }
	Rect area() const override { return {}; }

private:
	void update() override {
		if (steps == stretch) SDL_HideWindow(window);
		if (steps == 2 * stretch) SDL_ShowWindow(window);
		if (++steps == 3 * stretch) Application::quit();
	}
	FIELDS(PutAway)
};
LISTED(PutAway)

// Takes as long as a slow computer does, and quits after some steps.
class Slow : public Graphic {
public:
	std::chrono::milliseconds toStep{0}, toDraw{0};
	int steps = 90, drawn = 0;

	void draw(Batcher&) override {
		++drawn;
		std::this_thread::sleep_for(toDraw);
	}
	Rect area() const override { return {}; }

private:
	void update() override {
		std::this_thread::sleep_for(toStep);
		if (--steps == 0) Application::quit();
	}
	FIELDS(Slow)
};
LISTED(Slow)
} // namespace

TEST(Application, KeepsItsSpeedDownToThreePicturesASecond) {
	World::clear();
	Application game("test", 300, 200, Screen::Place::Memory);
	Object::make("Camera")->add<Camera>();
	Object::make("Slow")->add<Slow>()->toDraw = std::chrono::milliseconds(300);
	const double began = Clock::secondsSinceLaunch(), beganInGame = Time::unscaledNow();
	game.run();
	EXPECT_LT(Clock::secondsSinceLaunch() - began, 1.5 * (Time::unscaledNow() - beganInGame));
	World::clear();
}

TEST(Application, ShowsWhatItDoesWhereItsStepsAreTooSlow) {
	World::clear();
	Application game("test", 300, 200, Screen::Place::Memory);
	Object::make("Camera")->add<Camera>();
	const auto slow = Object::make("Slow")->add<Slow>();
	slow->toStep = std::chrono::milliseconds(50);
	slow->steps = 20;
	game.run();
	EXPECT_GE(slow->drawn, 5);
	World::clear();
}

TEST(Application, DrawsNothingWhileItsWindowIsPutAwayButGoesOn) {
	World::clear();
	Application game("test", 300, 200, Screen::Place::Memory);
	Object::make("Camera")->add<Camera>();
	const auto putAway = Object::make("Window")->add<PutAway>();
	putAway->window = game.screen().window();
	game.run();
	EXPECT_EQ(putAway->steps, 3 * stretch);
	EXPECT_GT(putAway->drawn[0], 0);
	EXPECT_LE(putAway->drawn[1], 1); // the frame in which it was put away had begun
	EXPECT_GT(putAway->drawn[2], 0);
	EXPECT_TRUE(SDL_IsScreenSaverEnabled()) << "the desktop may dim and lock the screen";
	World::clear();
}
