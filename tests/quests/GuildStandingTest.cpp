/*
 * Tests how tokens fill a guild's bar, how a chest is opened and which rewards come out of it. The
 * tests of the draw go through draws, which reads rewards from JSON into settings of its own and
 * counts thousands of results by their amounts. So the rewards within one test need different
 * amounts. The last test goes through the real settings instead.
 */
#include "quests/reputation/GuildStanding.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/ZevUtil.h"
#include "quests/reputation/ReputationSettings.h"
#include "tests/GameTest.h"

class GuildStandingTest : public GameTest {
protected:
	// How often each reward is drawn, told apart by its amount, when each draw follows so many consumable ones.
	std::map<int, int> draws(const std::string& rewards, int duplicates = 0) {
		ReputationSettings settings;
		settings.read(joined(R"({"m_guilds": [{"m_guild": "Mighty", "m_rewards": [)", rewards, "]}]}"));
		std::map<int, int> counts;
		for (int i = 0; i < 6000; ++i) {
			// Set again before each draw, because a draw changes it, as the values 0 and 41 below
			// show.
			garrison().successiveDuplicateReputationRewards = duplicates;
			const ReputationReward* drawn = settings.GetRandomReward(Guild::Mighty);
			// No reward at all is counted under -1.
			++counts[drawn ? drawn->rewardAmount : -1];
		}
		return counts;
	}
};

TEST_F(GuildStandingTest, TakesOnlyWhatTheBarLacksAndBoughtTokensLast) {
	GuildStanding zen(Guild::Zen);
	EXPECT_FALSE(zen.TurnInTokens());
	ZevUtil::AddRepTokens(Guild::Zen, 10);
	ZevUtil::AddBoughtRepTokens(Guild::Zen, 600);
	// The first turn takes the 10 earned tokens and leaves the bought ones alone. The second fills
	// the bar with requiredExp - 10 of the 600, which leaves 610 - requiredExp.
	EXPECT_TRUE(zen.TurnInTokens());
	EXPECT_EQ(zen.exp(), 10);
	EXPECT_EQ(ZevUtil::GetBoughtRepTokens(Guild::Zen), 600);
	EXPECT_TRUE(zen.TurnInTokens());
	EXPECT_EQ(ZevUtil::GetBoughtRepTokens(Guild::Zen), 610 - zen.requiredExp());
	EXPECT_EQ(zen.state(), GuildStanding::State::CanCraft);
	EXPECT_EQ(zen.shownLevel(), 2);
}

TEST_F(GuildStandingTest, AChestOutlastsAClockThatIsSetBackAndCostsNothingOnceItIsReady) {
	GuildStanding zen(Guild::Zen);
	ZevUtil::AddRepExp(Guild::Zen, zen.requiredExp());
	garrison().setGems(5);
	ASSERT_TRUE(zen.startOpening());
	// The 5 gems don't pay for the whole wait; later the same call succeeds and leaves them
	// untouched.
	EXPECT_FALSE(GuildStanding::finishForGems());

	Clock::advance(TimeSpan::fromDays(-400));
	// Has to fit the chest's start to the clock that was set back, or the usual hours wouldn't be
	// enough and 400 days would come on top.
	zen.repair();
	Clock::advance(TimeSpan::fromHours(ReputationSettings::instance().m_hoursToCollectReward));
	EXPECT_TRUE(GuildStanding::isAChestReady());
	EXPECT_TRUE(GuildStanding::finishForGems());
	EXPECT_EQ(garrison().Gems(), 5);
}

TEST_F(GuildStandingTest, DrawsByWeightWhatTheLevelAllows) {
	// At level 1 the weights are 3 and 1 + 1 = 2. The lots run from 0 to 5 with both ends, and the
	// first reward has 0 to 3, so 6000 * 4 / 6 = 4000. The third reward needs a higher level and
	// the fourth is a dummy, so neither turns up.
	auto counts =
	    draws(R"({"rewardAmount": 1, "ticketAmount": 3}, {"rewardAmount": 2, "ticketAmount": 1, "levelModifier": 1},
		{"rewardAmount": 3, "ticketAmount": 50, "startLevel": 2}, {"rewardAmount": 4, "ticketAmount": 50, "rewardType": "Dummy"})");
	// The spread of such a count is about 37, so 150 leaves four times that.
	EXPECT_NEAR(counts[1], 4000, 150) << "four of the six lots 0 to 5";
	EXPECT_EQ(counts[1] + counts[2], 6000);
	EXPECT_EQ(draws(R"({"rewardAmount": 1}, {"rewardAmount": 2})")[1], 6000) << "nothing has a weight";
	EXPECT_EQ(draws(R"({"rewardAmount": 1, "startLevel": 9})")[-1], 6000) << "the draw must end";
}

TEST_F(GuildStandingTest, BadLuckEndsWithSomethingToKeepUntilAllIsOwned) {
	const std::string rewards = R"({"rewardAmount": 1, "ticketAmount": 1000},
		{"rewardAmount": 2, "ticketAmount": 500, "claimType": "Permanent", "rewardId": "hat"})";
	// After 40 consumable rewards the draw gives the hat each time, though its weight is the
	// smaller one, and the count starts again at 0.
	EXPECT_EQ(draws(rewards, 40)[2], 6000);
	EXPECT_EQ(garrison().successiveDuplicateReputationRewards, 0);
	garrison().addClaimedReputationReward("hat");
	EXPECT_EQ(draws(rewards, 0)[1], 6000);
	// With the hat claimed there is nothing left to keep, so the consumable one is drawn and the
	// count goes from 40 to 41.
	EXPECT_EQ(draws(rewards, 40)[1], 6000);
	EXPECT_EQ(garrison().successiveDuplicateReputationRewards, 41);
}

TEST_F(GuildStandingTest, AChestHoldsOnlyWhatTheStoresHaveRoomFor) {
	const std::string rewards = R"({"rewardAmount": 5, "ticketAmount": 1000, "rewardType": "CommonEmber"},
		{"rewardAmount": 4000, "ticketAmount": 1})";
	const int full = garrison().capacity(RewardEnum::SoulBlue);
	// Room for exactly the 5 of the reward. With one place less, it isn't drawn at all, in spite
	// of its weight of 1000 against 1.
	garrison().setAmount(RewardEnum::SoulBlue, full - 5);
	EXPECT_GT(draws(rewards)[5], 5900);
	garrison().setAmount(RewardEnum::SoulBlue, full - 4);
	EXPECT_EQ(draws(rewards)[4000], 6000);
}

TEST_F(GuildStandingTest, EveryAvatarPartThatAGuildPromisesExists) {
	for (const GuildReputationSettings& guild : ReputationSettings::instance().m_guilds) {
		for (const ReputationReward& reward : guild.m_rewards) {
			if (reward.rewardType != ReputationReward::ReputationRewardType::PlayerItem) continue;
			const auto& parts = PlayerCatSpriteDatabase::instance();
			EXPECT_TRUE(parts.GetPlayerCatPartFromUnlockableId(reward.rewardId, reward.playerCatPartType))
			    << reward.rewardId;
			// The ID has to lead back to the same guild, so one that two guilds promise would fail
			// for one of them.
			EXPECT_EQ(ReputationSettings::instance().getGuildFromRewardId(reward.rewardId), guild.m_guild);
		}
	}
}
