/*
 * Drives the game's one-second timer by hand and counts its ticks in a component of the world.
 * ticksIn() steps the world at 60 frames a second, so elapsed time depends on the frames stepped
 * and the time scale, not on how fast the test runs. The last test lets a real Application run the
 * frames instead.
 */
#include "core/ExternalTimer.h"

#include "engine/application/Application.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace {
class Counter : public Component {
public:
	void count() { ++m_ticks; }
	int m_ticks = 0;

	FIELDS(Counter)
};
LISTED(Counter)

class ExternalTimerTest : public testing::Test {
protected:
	void SetUp() override {
		World::clear();
		Time::setScale(1);
		ExternalTimer::Unpause();
		counter = Object::make("Counter")->add<Counter>();
		ExternalTimer::OnTimerTick.add(counter.get(), &Counter::count);
	}
	void TearDown() override {
		Time::setScale(1);
		World::clear();
	}
	int ticksIn(double seconds) {
		const int before = counter->m_ticks;
		for (int frame = 0; frame < seconds * 60; ++frame) {
			World::step();
			World::finishFrame();
		}
		return counter->m_ticks - before;
	}
	Ref<Counter> counter;
};
} // namespace

TEST_F(ExternalTimerTest, TicksOnceASecondOfGameTime) {
	EXPECT_EQ(ticksIn(0.9), 0) << "the first tick comes a second after subscribing";
	EXPECT_EQ(ticksIn(0.2), 1);
	EXPECT_EQ(ticksIn(10), 10);
	Time::setScale(0);
	EXPECT_EQ(ticksIn(10), 0);
	Time::setScale(1);
	EXPECT_EQ(ticksIn(1), 1) << "time that stood still isn't made up for";
}

TEST_F(ExternalTimerTest, RestsBetweenScenes) {
	ticksIn(0.5);
	Scenes::OnUnloaded();
	// The 30 frames before unloading and the 36 after it pass the 60 of a second. Then nothing
	// ticks until OnLoaded, which starts a fresh second.
	EXPECT_EQ(ticksIn(0.6), 1) << "the second that was running still ends with its tick";
	EXPECT_EQ(ticksIn(5), 0);
	Scenes::OnLoaded("Game");
	EXPECT_EQ(ticksIn(0.9), 0);
	EXPECT_EQ(ticksIn(0.2), 1);
}

// A restart of the world in one run, as between tests, must not leave the game without its heartbeat.
TEST_F(ExternalTimerTest, IsMadeAnewWhenItIsGone) {
	World::clear();
	counter = Object::make("Counter")->add<Counter>();
	ExternalTimer::OnTimerTick.add(counter.get(), &Counter::count);
	ExternalTimer::Unpause();
	EXPECT_EQ(ticksIn(1.1), 1);
}

TEST_F(ExternalTimerTest, TicksOnWhileTheWindowIsPutAwayAndNothingIsDrawn) {
	Object::make("Camera")->add<Camera>()->setBackgroundColor(Color::white);
	// The first tick ends run(), which at scale 20 comes after a twentieth of a second.
	ExternalTimer::OnTimerTick.add(Action<>(counter.get(), [] { Application::quit(); }));
	Time::setScale(20);
	for (const bool isPutAway : {true, false}) {
		Application application("test", 30, 20, Screen::Place::Memory);
		if (isPutAway) SDL_HideWindow(application.screen().window());
		const int ticks = counter->m_ticks;
		application.run();
		EXPECT_EQ(counter->m_ticks, ticks + 1);
		// A hidden window stays undrawn, with its pixel at 0, though the tick came; a shown one
		// has the camera's white.
		EXPECT_EQ(application.screen().picture().at(0, 0).r, isPutAway ? 0 : 255);
	}
}
