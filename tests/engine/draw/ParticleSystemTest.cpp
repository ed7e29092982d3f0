/*
 * Lets particle systems run for a given time and checks when they count as playing and when as
 * alive. Fields are set from JSON, and time passes only in run, which steps the world sixty times
 * for each second. The world is shared, so it is cleared around each test.
 */
#include "engine/draw/ParticleSystem.h"
#include "engine/scene/World.h"
#include "tests/SetFields.h"

#include <gtest/gtest.h>

namespace {
class ParticleSystemTest : public testing::Test {
protected:
	ParticleSystemTest() { World::clear(); }
	~ParticleSystemTest() override { World::clear(); }

	static Ref<ParticleSystem> make(std::string_view fields, Ref<Object> parent = {}) {
		const auto system = Object::make("Particles", parent)->add<ParticleSystem>();
		setFields(*system, fields);
		return system;
	}
	static void run(double seconds) {
		for (int step = 0; step < seconds * 60; ++step) {
			World::step();
			World::finishFrame();
		}
	}
};
} // namespace

TEST_F(ParticleSystemTest, livesUntilItsLastParticleIsGone) {
	const auto system = make(R"({"m_duration": 0.1, "m_life": [1, 1]})");
	run(0.1);
	EXPECT_FALSE(system->isAlive());
	system->play();
	// Emitting ends after 0.1 seconds, but the particles live for one more. At 0.5 some are left,
	// at 1.2 the last is gone, as 0.1 + 1 is 1.1.
	run(0.5);
	EXPECT_FALSE(system->isPlaying());
	EXPECT_TRUE(system->isAlive());
	run(0.7);
	EXPECT_FALSE(system->isAlive());
}

TEST_F(ParticleSystemTest, playsAndStopsWithThoseBelow) {
	const auto outer = make(R"({"m_loops": true, "m_rate": 100, "m_life": [0.2, 0.2]})");
	const auto inner = make(R"({"m_loops": true, "m_duration": 0.5, "m_life": [0.2, 0.2]})", outer->object());
	outer->play();
	// Six times the inner system's duration, so it must have started again by itself.
	run(3);
	EXPECT_TRUE(outer->isPlaying() && inner->isPlaying());
	outer->stop();
	EXPECT_FALSE(inner->isPlaying());
	// Longer than the 0.2 seconds that the last particles have left.
	run(0.3);
	EXPECT_FALSE(outer->isAlive() || inner->isAlive());
}
