/*
 * Tests VIP levels, VIP days, and what the two bring to the garrison and to quests. Many of the
 * tests concern a clock that goes wrong while days are running: they move Clock, often load the
 * player again from its own save, and compare the time left. The order of calls matters, since
 * asking whether the status is active can itself change the answer to the next question.
 */
#include "core/rewards/RewardManager.h"
#include "heroes/IceboxLimit.h"
#include "quests/QuestType.h"
#include "shop/vip/VIP_Settings.h"
#include "tests/GameTest.h"

TEST_F(GameTest, TokensBringVIPLevels) {
	VIP& vip = Player::instance().vipManager;
	const std::vector<VIP_Level>& levels = VIP_Settings::instance().levels;
	EXPECT_FALSE(vip.hasVIPLevel());
	// Each level uses up its own tokens: if the first two need 10 and 20, then 35 make level 2
	// with 5 to spare.
	vip.setTokens(levels[0].tokensNeeded + levels[1].tokensNeeded + 5);
	EXPECT_EQ(vip.level(), 2);
	EXPECT_EQ(vip.tokens(), 5);
	vip.setTokens(1'000'000);
	EXPECT_EQ(vip.level(), VIP_Settings::instance().maxLevel());
	EXPECT_GT(vip.tokens(), 0);
}

TEST_F(GameTest, VIPDaysRunOutToTheMinute) {
	VIP& vip = Player::instance().vipManager;
	vip.setDaysRemaining(2);
	Clock::advance(TimeSpan::fromDays(1.5));
	// daysRemaining() still says 2 after a day and a half, so this sets 3: the end moves by one
	// day, and 3 - 1.5 are left.
	vip.setDaysRemaining(vip.daysRemaining() + 1);
	EXPECT_EQ(vip.vipStatusTimeLeft(), TimeSpan::fromDays(1.5));
	Clock::advance(TimeSpan::fromDays(1.5) - TimeSpan(1));
	EXPECT_TRUE(vip.isVIPStatusActive());
	EXPECT_EQ(vip.daysRemaining(), 3);
	Clock::advance(TimeSpan(1));
	// The first question at the very end is still answered with yes, and it ends the status for
	// the next one.
	EXPECT_TRUE(vip.isVIPStatusActive()) << "the last one to ask";
	EXPECT_FALSE(vip.isVIPStatusActive());
	EXPECT_EQ(vip.daysRemaining(), 0);

	vip.setDaysRemaining(1);
	EXPECT_EQ(vip.vipStatusTimeLeft(), TimeSpan::fromDays(1)) << "bought again, they begin anew";
}

// The game is started and saved on each of these days, by a clock that is right again on the last one.
TEST_F(GameTest, NoWrongClockTakesVIPDays) {
	struct Look {
		double day;
		int bought = 0;
	};
	struct Case {
		const char* name;
		std::vector<Look> looks;
		int left;
	};
	const Case cases[] = {{"ahead in two steps", {{0, 7}, {60}, {110}, {0}}, 7},
	                      {"ahead after a holiday", {{0, 27}, {14}, {24}, {14}}, 13},
	                      {"behind", {{0, 7}, {-10}, {0}}, 7},
	                      {"bought while it was ahead", {{0, 7}, {8, 3}, {0}}, 10},
	                      {"bought at the second start with a clock that was behind", {{0}, {-30}, {-30, 7}, {0}}, 7},
	                      {"bought at each", {{0, 7}, {20, 7}, {-20, 7}, {0}}, 21}};
	const DateTime start = Clock::now();
	for (const auto& [name, looks, left] : cases) {
		Clock::set(start);
		Player::Load("{}");
		for (const Look& look : looks) {
			Clock::set(start.addDays(look.day));
			// Loading its own save stands for a restart, and comes after the clock is set so that
			// the start sees the wrong day.
			Player::Load(std::string(Player::instance().getSave()));
			if (look.bought > 0) Player::instance().vipManager.addDays(look.bought);
			Player::instance().vipManager.isVIPStatusActive();
			Player::SaveNow();
		}
		// The time may come out longer but not shorter. After the holiday, 27 days bought on day 0
		// leave 13 on day 14.
		EXPECT_GE(Player::instance().vipManager.vipStatusTimeLeft(), TimeSpan::fromDays(left)) << name;
		EXPECT_TRUE(Player::instance().vipManager.isVIPStatusActive()) << name;
	}
}

TEST_F(GameTest, VIPDaysThatWereBoughtWhileTheClockWasBehindBeginOnceItIsRight) {
	const DateTime start = Clock::now(), emptyBattery(2009, 1, 1);
	const auto buyWeekAt = [](DateTime time) {
		Clock::set(time);
		Player::instance().vipManager.addDays(7);
		Player::SaveNow();
	};
	const auto daysLeftAt = [](DateTime time) {
		Clock::set(time);
		Player::Load(std::string(Player::instance().getSave()));
		const double days = Player::instance().vipManager.vipStatusTimeLeft().totalDays();
		Player::SaveNow();
		return days;
	};
	buyWeekAt(start);
	buyWeekAt(emptyBattery);
	buyWeekAt(emptyBattery.addDays(1));
	// The first week has 2 of its 7 days left, and the two weeks bought in 2009 have not begun to
	// run.
	EXPECT_EQ(daysLeftAt(start.addDays(5)), 2 + 14);
	EXPECT_EQ(daysLeftAt(start.addDays(20)), 1);
	buyWeekAt(emptyBattery);
	EXPECT_GE(daysLeftAt(emptyBattery.addDays(30)), 7);
	// The single day is long over, and the week bought under the wrong clock starts here, so it
	// ends on day 47.
	EXPECT_EQ(daysLeftAt(start.addDays(40)), 7);
	EXPECT_EQ(daysLeftAt(start.addDays(47)), 0);
}

// As support does where too many were given.
TEST_F(GameTest, TakingAFewVIPDaysLeavesTheOthersWhateverTheClockSaid) {
	VIP& vip = Player::instance().vipManager;
	const DateTime start = Clock::now();
	vip.addDays(27);
	Clock::set(start.addDays(60));
	vip.addDays(-3);
	Player::SaveNow();
	Clock::set(start);
	// By the clock that was 60 days ahead the 27 days were over, so taking 3 at that time takes
	// nothing from them.
	EXPECT_EQ(vip.vipStatusTimeLeft(), TimeSpan::fromDays(27));
	vip.addDays(3);
	EXPECT_EQ(vip.daysRemaining(), 30);
	vip.addDays(-3);
	EXPECT_GE(vip.vipStatusTimeLeft(), TimeSpan::fromDays(27));
}

// Older games moved the end back with such a clock.
TEST_F(GameTest, VIPDaysOfAnOlderGameOutlastAClockThatWasBehind) {
	Player::Load(R"({"vipManager": {"m_lastDaysRemainingCheck": "2026-02-22T12:00:00", "_daysRemaining": 7,
	                                "m_days": {"m_noted": "2026-02-22T12:00:00", "m_behind": 10.0}}})");
	EXPECT_EQ(Player::instance().vipManager.vipStatusTimeLeft(), TimeSpan::fromDays(7));
	// A second load shows that what was read from the older save is written back without being
	// shifted again.
	Player::Load(std::string(Player::instance().getSave()));
	EXPECT_EQ(Player::instance().vipManager.vipStatusTimeLeft(), TimeSpan::fromDays(7));
}

TEST_F(GameTest, DaysWonAfterTheEndBeginAnew) {
	VIP& vip = Player::instance().vipManager;
	vip.addDays(2);
	Clock::advance(TimeSpan::fromDays(10));
	RewardManager::giveReward({3, RewardEnum::VIP_Days});
	// Not 2 + 3 - 10: the days that have lapsed are not set against the new ones.
	EXPECT_EQ(vip.vipStatusTimeLeft(), TimeSpan::fromDays(3));
}

TEST_F(GameTest, ALevelBringsRoomWithoutAnyDays) {
	const int inTheYard = garrison().CatCapacity(), beds = IceboxLimit().MaxLimit();
	const auto fitsOneMoreBeyond = [&](int heroes) {
		// Asks as if there were this many heroes, whatever the hall holds: with 3 in it, 10 is
		// passed on as 3 - 10 = -7.
		return !IceboxLimit().IsNextCatOverLimit(IceboxLimit().CatAmount() - heroes);
	};
	EXPECT_FALSE(fitsOneMoreBeyond(beds));
	Player::instance().vipManager.setLevel(4);
	const VIP_Level& level = VIP_Settings::instance().getCurrentLevel();
	EXPECT_EQ(garrison().CatCapacity(), inTheYard + level.questboardLimit);
	EXPECT_TRUE(fitsOneMoreBeyond(beds + level.heroLimit - 1));
	EXPECT_FALSE(fitsOneMoreBeyond(beds + level.heroLimit));
}

TEST_F(GameTest, VIPDaysRaiseWhatAWaitingQuestPromises) {
	using enum RewardEnum;
	Clock::set(DateTime(2026, 10, 12, 12));
	const auto quests = Assets::all<QuestType>();
	const Ref<QuestType> quest = *std::ranges::find_if(quests, [](const Ref<QuestType>& quest) {
		return std::ranges::count(RewardManager::getFixedRewards(*quest), ZenToken, &Reward::Type) > 0;
	});
	QuestSlot slot(*quest);
	slot.m_rewards = RewardManager::getFixedRewards(*quest);
	slot.m_rewards.emplace_back(10, Halloween_Bat);
	const auto promised = [&](RewardEnum kind) {
		// Works the modifiers out anew before each reading, so a change of level or days shows at
		// once.
		slot.updateVIPModifiers();
		return std::ranges::find(slot.m_rewards, kind, &Reward::Type)->getFullAmount();
	};
	const float gold = promised(Gold), experience = promised(Experience), tokens = promised(ZenToken);

	VIP& vip = Player::instance().vipManager;
	vip.setLevel(VIP_Settings::instance().maxLevel());
	const VIP_Level& level = VIP_Settings::instance().getCurrentLevel();
	EXPECT_EQ(promised(Gold), gold) << "not without days";
	vip.addDays(1);
	EXPECT_GT(promised(Gold), gold);
	EXPECT_GT(promised(Experience), experience);
	EXPECT_NEAR(promised(ZenToken), tokens * level.repTokenModifier, 0.5);
	EXPECT_EQ(promised(Halloween_Bat), 10 + level.eventMaterialBonus);

	Clock::advance(TimeSpan::fromDays(1));
	// The answer is dropped: the call is there so that the end of the day is noticed before the
	// slot asks.
	vip.vipStatusTimeLeft();
	EXPECT_EQ(promised(Gold), gold);
	EXPECT_EQ(promised(ZenToken), tokens);
	EXPECT_EQ(promised(Halloween_Bat), 10);
}
