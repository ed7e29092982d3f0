#pragma once

#include "core/Player.h"
#include "engine/assets/Assets.h"
#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/Random.h"
#include "engine/data/Preferences.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

// A new player with the game's own content, at noon of a Wednesday, when chance repeats itself.
class GameTest : public testing::Test {
protected:
	static void SetUpTestSuite() {
		if (!Assets::bundle("resources")) Assets::openBuiltIn();
	}
	void SetUp() override {
		World::clear();
		std::filesystem::remove_all(Files::dataFolder()); // of an earlier test
		Clock::set(DateTime(2026, 3, 4, 12));
		Random::shared() = Random(7);
		Preferences::instance().removeAll();
		Player::Load("{}");
	}
	void TearDown() override { Clock::release(); }

	GarrsionData& garrison() { return Player::instance().garrison; }
};
