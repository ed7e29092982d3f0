#pragma once

#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TextFile.h"
#include "engine/base/Random.h"
#include "heroes/CatTypeDatabase.h"

#include <gtest/gtest.h>

// A fresh player without heroes, the game's own heroes to draw from, and chance that repeats itself.
class HeroesTest : public testing::Test {
protected:
	static void SetUpTestSuite() {
		if (!Assets::bundle("resources")) Assets::openBuiltIn();
		if (!Assets::bundle("loc_eng")) Assets::openDelivered();
		for (const auto& sheet : Assets::all<TextFile>("text/ENG")) ReadXML::LoadOneXMLFile(*sheet);
	}
	void SetUp() override {
		Player::Load("{}");
		Random::shared() = Random(7);
	}

	CatCollection& roster() { return Player::instance().cats; }
	static Ref<CatType> type(const std::string& id) { return CatTypeDatabase::instance().getCatType(id); }
};
