/*
 * Shifts the start time of the metal station against the clock and checks what it then pays, what
 * a collection leaves in the saved game, and what becomes of a start in the future or a damaged
 * record. Amounts and times come from the garrison settings, so the cases scale with them.
 */
#include "core/settings/GarrisonSettings.h"
#include "tests/GameTest.h"

class MaterialManagerTest : public GameTest {
protected:
	MaterialManager& stations() { return Player::instance().matManager; }
	DateTime& metalStart() { return stations().m_MaterialManagerSave.m_startTimes[0]; }
	void leaveAlone(double minutes) { metalStart() = Clock::now().addMinutes(-minutes); }

	const int full = GarrisonSettings::instance().m_CollectionFull.at(0);
	const float minutesToFill = GarrisonSettings::instance().m_CollectionTime.at(0);
};

TEST_F(MaterialManagerTest, StationsFillUpAndPayMoreWhenLeftAlone) {
	// One load lasts until eight fillings have passed, and five loads are the most. The extra
	// tenth in 2.1 / full keeps rounding from turning two units into one.
	const struct {
		double fillings; // how often the station could have been filled meanwhile
		int expected;
	} cases[] = {{-1, -1},    {0, -1},       {0.9 / full, -1}, {2.1 / full, 2}, {0.5, full / 2},   {1, full},
	             {7.9, full}, {8, 2 * full}, {12, 3 * full},   {20, 5 * full},  {100000, 5 * full}};
	for (const auto& [fillings, expected] : cases) {
		leaveAlone(fillings * minutesToFill);
		EXPECT_EQ(stations().calculateCollected(RewardEnum::Metal), expected) << fillings;
	}
}

TEST_F(MaterialManagerTest, WhatIsCollectedIsSavedAtOnce) {
	auto& quests = Player::instance().dailyqManager.ongoingQuests;
	quests.push_back(std::make_unique<OngoingDailyQuest>());
	// Asks for two loads, so that one leaves the quest open and its progress readable.
	quests[0]->quest = {DailyQuestType::CollectMaterials, 2 * full, "", {}};
	leaveAlone(minutesToFill);
	// -1 stands for nothing to collect; handed on as an amount, it must not take metal away.
	stations().giveRewards(RewardEnum::Metal, -1);
	EXPECT_EQ(garrison().amount(RewardEnum::Metal), 0);
	stations().giveRewards(RewardEnum::Metal, full);
	EXPECT_EQ(garrison().amount(RewardEnum::Metal), full);
	EXPECT_EQ(stations().calculateCollected(RewardEnum::Metal), -1);

	// No save was asked for here, so the text must already hold the collection.
	Player::Load(Preferences::instance().text("save"));
	EXPECT_EQ(garrison().amount(RewardEnum::Metal), full);
	EXPECT_EQ(metalStart(), Clock::now());
	EXPECT_EQ(Player::instance().dailyqManager.ongoingQuests.at(0)->amountCompleted, full);
}

TEST_F(MaterialManagerTest, NobodyLosesProductionToDamageOrAWrongClock) {
	const std::function<void()> whenNoticed[] = {[&] { stations().regTimerListener(); },
	                                             [&] { stations().updateTime(); }};
	for (const auto& notice : whenNoticed) {
		leaveAlone(-60);
		notice();
		EXPECT_EQ(metalStart(), Clock::now());
	}

	Preferences::instance().set("MaterialManagerSave", "{\"m_startTimes\": [\"2026-");
	Player::Load("{}");
	// The cut-off record pays the most, like a very long absence.
	EXPECT_EQ(stations().calculateCollected(RewardEnum::Metal), 5 * full);
}
