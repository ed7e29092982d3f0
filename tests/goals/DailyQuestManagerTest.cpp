#include "core/settings/GarrisonSettings.h"
#include "goals/daily/DailyMultiplayerChest.h"
#include "tests/GameTest.h"
#include "tests/InTimeZone.h"

namespace {
class DailyQuestManagerTest : public GameTest {
protected:
	DailyQuestManager& day() { return Player::instance().dailyqManager; }
	void finish(int index) {
		const DailyQuest& quest = day().ongoingQuests.at(index)->quest;
		day().RegisterDailyQuestChange(quest.questType, quest.amount + 4);
	}
	std::set<DailyQuestType> types() {
		std::set<DailyQuestType> types;
		for (const auto& ongoing : day().ongoingQuests) types.insert(ongoing->quest.questType);
		return types;
	}
	void restartAt(DateTime moment) {
		const std::string saved = Player::instance().getSave();
		Clock::set(moment);
		Player::Load(saved);
		day().updateTime();
	}
};
} // namespace

TEST_F(DailyQuestManagerTest, EveryTypeComesUpButNeverTwiceADay) {
	std::set<DailyQuestType> seen;
	for (int days = 0; days < 20; ++days) {
		day().resetDailyQuests();
		EXPECT_EQ(types().size(), 3u);
		seen.merge(types());
	}
	EXPECT_EQ(seen.size(), 6u);
}

TEST_F(DailyQuestManagerTest, ADayThatLacksQuestsIsFilledAsFarAsThereAreTypes) {
	day().updateTime();
	day().owlCourierClaimed = true;
	int& amount = const_cast<int&>(GarrisonSettings::instance().dailyQuestAmount);
	const int usual = std::exchange(amount, 9);
	day().updateTime();
	amount = usual;
	EXPECT_EQ(day().ongoingQuests.size(), 6u);
	EXPECT_TRUE(day().owlCourierClaimed) << "it is still the same day";
}

TEST_F(DailyQuestManagerTest, AQuestPaysOnceAndAllButOneFinishTheLast) {
	day().updateTime();
	day().ongoingQuests[0]->quest.reward = {700, RewardEnum::Gold};
	const int gold = garrison().Gold();
	EXPECT_FALSE(day().ClaimReward(0));
	finish(0);
	EXPECT_TRUE(day().ClaimReward(0));
	EXPECT_FALSE(day().ClaimReward(0));
	EXPECT_EQ(garrison().Gold(), gold + 700);
	EXPECT_FALSE(day().AnyRewardAvailable());
	finish(2);
	EXPECT_TRUE(day().lastDailyQuest->isClaimable());
}

TEST_F(DailyQuestManagerTest, WhatIsDoneAfterMidnightOutsideOfTheHallCountsForTheNewDay) {
	day().updateTime();
	Clock::set(DateTime(2026, 3, 5, 0, 10));
	day().RegisterDailyQuestChange(DailyQuestType::ShakeCatsForGold, 5000);
	day().updateTime();
	EXPECT_FALSE(day().CanShakeCatForGold());
}

TEST_F(DailyQuestManagerTest, EachDateBringsOneDayWhateverTheClockDoes) {
	const InTimeZone zone(InTimeZone::berlin);
	const struct {
		DateTime moment;
		bool isNewDay;
	} visits[]{
	    {DateTime(2026, 3, 28, 23, 50), true},   {DateTime(2026, 3, 29, 0, 5), true},
	    {DateTime(2026, 3, 29, 23, 30), false}, // summer time has begun
	    {DateTime(2026, 3, 30, 0, 5), true},     {DateTime(2026, 10, 25, 0, 5), true},
	    {DateTime(2026, 10, 25, 23, 30), false}, // a day of 25 hours
	    {DateTime(2026, 10, 26, 0, 5), true},
	};
	for (const auto& [moment, isNewDay] : visits) {
		restartAt(moment);
		EXPECT_EQ(!std::exchange(day().owlCourierClaimed, true), isNewDay) << moment.text();
		EXPECT_EQ(DailyMultiplayerChest::isAvailable(), isNewDay) << moment.text();
		if (isNewDay) Player::instance().lastCollectedMultiplayerChest = ZevrinTimeWrapper::Today();
	}
}

TEST_F(DailyQuestManagerTest, AfterAClockThatWasAheadTheNextDayIsTheNextDay) {
	restartAt(DateTime(2036, 3, 4, 12));
	Player::instance().lastCollectedMultiplayerChest = ZevrinTimeWrapper::Today();
	day().owlCourierClaimed = true;
	for (const int date : {4, 5}) {
		restartAt(DateTime(2026, 3, date, 12));
		EXPECT_EQ(DailyMultiplayerChest::isAvailable(), date == 5);
		EXPECT_EQ(day().owlCourierClaimed, date == 4);
		EXPECT_EQ(day().nextResetTime, DateTime(2026, 3, date + 1, 0, 0, 1));
	}
}

TEST_F(DailyQuestManagerTest, AClockThatWasBehindCostsNothingOfTheDay) {
	day().updateTime();
	finish(0);
	restartAt(DateTime(2009, 1, 1));
	restartAt(DateTime(2026, 3, 4, 13));
	EXPECT_TRUE(day().ongoingQuests[0]->isClaimable());
	restartAt(DateTime(2026, 3, 5, 0, 1));
	EXPECT_FALSE(day().ongoingQuests[0]->isClaimable());
}

TEST_F(DailyQuestManagerTest, ADayWithoutAMidnightHasOneChest) {
	const InTimeZone zone(InTimeZone::beirut);
	restartAt(DateTime(2026, 3, 29, 12));
	Player::instance().lastCollectedMultiplayerChest = ZevrinTimeWrapper::Today();
	restartAt(DateTime(2026, 3, 29, 23, 30));
	EXPECT_FALSE(DailyMultiplayerChest::isAvailable());
}
