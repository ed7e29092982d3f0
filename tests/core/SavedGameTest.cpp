#include "core/Player.h"
#include "core/save/ZevrinJSON.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

namespace {
Preferences& preferences() { return Preferences::instance(); }

class SavedGameTest : public testing::Test {
protected:
	void SetUp() override {
		World::clear();
		preferences().removeAll();
		m_level = Log::level();
		
	}
	void TearDown() override {
		World::clear();
		preferences().removeAll();
		Log::setLevel(m_level);
	}

	// As when the program starts.
	static bool loads() {
		Player::isLoaded = false;
		return Player::isPlayerLoaded();
	}
	static void play(double seconds) {
		for (const double end = Time::now() + seconds; Time::now() < end;) {
			World::step();
			World::finishFrame();
		}
	}

private:
	LogLevel m_level;
};

// Rich enough that every kind of value stands in its document.
void startOldGame() {
	Player::Load(R"({"garrison": {"_gold": 4711, "boughtItems": ["upgrade.metal.level3"]},
	    "cats": {"catCollection": [{"id": 7, "name": "Žofie \"Paw\"", "catTypeID": "knight_rare", "_level": 5}]},
	    "tasks": {"tasks": [{"$type": "Quest, Tarnwick", "id": 3, "m_rewards": [{"Type": 7, "amount": 1.5}]}]},
	    "m_buffManager": {"availableBuffs": [{"$type": "ChargeBuff, Tarnwick", "buffID": "GoldShovel", "charges": 2},
	        {"$type": "TimedBuff, Tarnwick", "buffID": "WoodAxe", "endTime": "2027-01-01T00:00:00+00:00"}]},
	    "_stats": {"currency": {"currencyInfo": {"Gold": {"gain": 9}}}},
	    "tutManager": {"m_isTutorial": false}})");
}
} // namespace

TEST_F(SavedGameTest, ComesBackAsItWas) {
	startOldGame();
	const std::string before = Player::instance().getSave();
	EXPECT_NE(before.find(R"("$type": "TimedBuff, Tarnwick")"), std::string::npos);
	Player::Load(before);
	EXPECT_EQ(Player::instance().getSave(), before);
}
