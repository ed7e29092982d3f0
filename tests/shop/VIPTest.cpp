#include "core/rewards/RewardManager.h"
#include "heroes/IceboxLimit.h"
#include "quests/QuestType.h"
#include "shop/vip/VIP_Settings.h"
#include "tests/GameTest.h"

namespace {
// While the game runs, as it takes note of the time.
int hoursUntilVIPDaysAreOver() {
	VIP& vip = Player::instance().vipManager;
	int hours = 0;
	for (; vip.vipStatusTimeLeft() > TimeSpan(); ++hours) {
		vip.noteTime(Clock::now());
		Clock::advance(TimeSpan::fromHours(1));
	}
	return hours;
}
} // namespace

TEST_F(GameTest, TokensBringVIPLevels) {
	VIP& vip = Player::instance().vipManager;
	const std::vector<VIP_Level>& levels = VIP_Settings::instance().levels;
	EXPECT_FALSE(vip.hasVIPLevel());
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
	vip.setDaysRemaining(vip.daysRemaining() + 1);
	EXPECT_EQ(vip.vipStatusTimeLeft(), TimeSpan::fromDays(1.5));
	Clock::advance(TimeSpan::fromDays(1.5) - TimeSpan(1));
	EXPECT_TRUE(vip.isVIPStatusActive());
	EXPECT_EQ(vip.daysRemaining(), 3);
	Clock::advance(TimeSpan(1));
	EXPECT_TRUE(vip.isVIPStatusActive()) << "the last one to ask";
	EXPECT_FALSE(vip.isVIPStatusActive());
	EXPECT_EQ(vip.daysRemaining(), 0);

	vip.setDaysRemaining(1);
	EXPECT_EQ(vip.vipStatusTimeLeft(), TimeSpan::fromDays(1)) << "bought again, they begin anew";
	Clock::advance(-TimeSpan::fromDays(3000));
	EXPECT_EQ(vip.vipStatusTimeLeft(), TimeSpan::fromDays(1)) << "the clock was years ahead";
}

TEST_F(GameTest, VIPDaysAreThereAgainWithTheRightClock) {
	const auto daysLeftAfter = [](double days) {
		Clock::advance(TimeSpan::fromDays(days));
		Player::Load(std::string(Player::instance().getSave()));
		return Player::instance().vipManager.vipStatusTimeLeft().totalDays();
	};
	Player::instance().vipManager.addDays(7);
	EXPECT_EQ(daysLeftAfter(1), 6);
	EXPECT_EQ(daysLeftAfter(8), 0);
	Player::instance().vipManager.addDays(3);
	EXPECT_EQ(daysLeftAfter(-8), 6 + 3);
	EXPECT_TRUE(Player::instance().vipManager.isVIPStatusActive());
	EXPECT_EQ(daysLeftAfter(-10), 6 + 3);
	EXPECT_EQ(daysLeftAfter(10), 6 + 3);
	EXPECT_EQ(daysLeftAfter(6), 3) << "those bought while the clock was ahead";
}

TEST_F(GameTest, VIPDaysBoughtWhileTheClockWasAheadAreNoMore) {
	VIP& vip = Player::instance().vipManager;
	Clock::advance(TimeSpan::fromDays(5));
	vip.addDays(7);
	Clock::advance(-TimeSpan::fromDays(5));
	EXPECT_NEAR(hoursUntilVIPDaysAreOver(), 7 * 24, 1);
}

TEST_F(GameTest, VIPDaysBoughtWhileTheClockWasAheadRunOutWhileThePlayerIsAway) {
	VIP& vip = Player::instance().vipManager;
	Clock::advance(TimeSpan::fromDays(9));
	vip.addDays(7);
	Clock::advance(-TimeSpan::fromDays(9));
	vip.noteTime(Clock::now());
	EXPECT_EQ(vip.daysLeft(), 7);
	Clock::advance(TimeSpan::fromDays(10));
	EXPECT_EQ(vip.daysLeft(), 0);
}

TEST_F(GameTest, VIPDaysFollowOneAnotherHoweverTheClockWas) {
	VIP& vip = Player::instance().vipManager;
	vip.addDays(7);
	Clock::advance(TimeSpan::fromDays(8));
	vip.addDays(3);
	Clock::advance(-TimeSpan::fromDays(8));
	vip.addDays(10);
	EXPECT_NEAR(hoursUntilVIPDaysAreOver(), (7 + 3 + 10) * 24, 1);
}

TEST_F(GameTest, DaysWonAfterTheEndBeginAnew) {
	VIP& vip = Player::instance().vipManager;
	vip.addDays(2);
	Clock::advance(TimeSpan::fromDays(10));
	RewardManager::giveReward({3, RewardEnum::VIP_Days});
	EXPECT_EQ(vip.vipStatusTimeLeft(), TimeSpan::fromDays(3));
}

TEST_F(GameTest, ALevelBringsRoomWithoutAnyDays) {
	const int inTheYard = garrison().CatCapacity(), beds = IceboxLimit().MaxLimit();
	const auto fitsOneMoreBeyond = [&](int heroes) {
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
	vip.vipStatusTimeLeft();
	EXPECT_EQ(promised(Gold), gold);
	EXPECT_EQ(promised(ZenToken), tokens);
	EXPECT_EQ(promised(Halloween_Bat), 10);
}
