/*
 * Covers the step from a planned party to a running quest and its outcome. A plan names the first
 * obstacle or starts the quest, and a start pays the materials, uses charges of buffs and makes
 * the heroes busy, or does none of this. The later tests build quests directly with a chosen
 * chance, to look at the roll and the rewards alone.
 */
#include "core/rewards/RewardManager.h"
#include "quests/StoryQuestType.h"
#include "tests/quests/QuestTest.h"

namespace {
using QuestPlanTest = QuestTest;
using Obstacle = QuestPlan::Obstacle;

// Gives 0 for a buff that is used up, so a lost last charge can be compared like the others.
int charges(const std::string& buff) {
	const Ref<ActiveBuff> active = Player::instance().m_buffManager.getAvailableBuff(buff);
	return active ? active->getVariable() : 0;
}

// A quest without heroes, whose rewards are experience, gold and a gem in this order. The gem is
// the one that a loss takes away.
Quest rolled(const QuestType& type, int chance) {
	return {type, {}, chance, 1, {{5, RewardEnum::Experience}, {10, RewardEnum::Gold}, {1, RewardEnum::Gem}}, {}};
}
} // namespace

// The footbridge takes two heroes, ten minutes and 30 wood.
TEST_F(QuestPlanTest, AStartPaysOnceAndKeepsThePartyBusyUntilTheEnd) {
	QuestPlan plan(offer("footbridge"));
	const Ref<CatData> poppy = hire("poppy_rare");
	plan.place(0, poppy);
	// The same hero in both seats counts once, so one seat is still empty. Mags then takes the
	// first seat and completes the party.
	plan.place(1, poppy);
	EXPECT_EQ(plan.obstacle(), Obstacle::Heroes) << "one hero fills one seat";
	plan.place(0, hire("mags_rare"));
	garrison().setAmount(RewardEnum::Wood, 14);
	EXPECT_EQ(plan.obstacle(), Obstacle::Materials) << "the smuggler needs 15";
	EXPECT_FALSE(plan.start());

	// The price is half of 30, so one start leaves 40 - 15 = 25. A second payment would leave 10.
	garrison().setAmount(RewardEnum::Wood, 40);
	const Ref<Quest> quest = plan.start();
	ASSERT_TRUE(quest);
	EXPECT_FALSE(plan.start()) << "pressed twice";
	EXPECT_EQ(garrison().amount(RewardEnum::Wood), 25);
	const Reward gold = *std::ranges::find(quest->m_rewards, RewardEnum::Gold, &Reward::Type);
	EXPECT_NEAR(gold.traitAmount, gold.amount / 10, 0.01) << "Poppy is lucky";
	EXPECT_EQ(player().cats.getUnavilableCatIDs().size(), 2u);

	// The other plan is made while Poppy is away, and sees her return without being made anew.
	QuestPlan other(offer("sunbeam"));
	other.place(0, poppy);
	EXPECT_EQ(other.obstacle(), Obstacle::Heroes);
	player().tasks.FinishTask(*quest);
	EXPECT_EQ(other.obstacle(), Obstacle::None);
	EXPECT_TRUE(player().cats.getUnavilableCatIDs().empty());
	EXPECT_FALSE(board().getQuestSlotWithTypeID("footbridge"));
}

TEST_F(QuestPlanTest, BuffsLoseAChargeWhereTheyHelp) {
	Referent listener;
	std::vector<AlchemyCraftables> told;
	RewardManager::OnBuffUsed.add(&listener, [&](AlchemyCraftables buff) { told.push_back(buff); });
	for (const char* buff : {"SpeedPotion", "LearningPotion", "ForgedPapers", "DiamondLens"}) switchOn(buff);
	// Leaves one charge, so that the next quest uses the potion up while still being shortened by
	// it.
	player().m_buffManager.getAvailableBuff("SpeedPotion").as<ChargeBuff>()->charges = 1;
	const int learning = charges("LearningPotion"), papers = charges("ForgedPapers"), lens = charges("DiamondLens");

	EXPECT_EQ(send("sunbeam")->m_duration, 0.5f) << "the last charge still helps";
	EXPECT_FALSE(player().m_buffManager.getAvailableBuff("SpeedPotion"));
	EXPECT_EQ(charges("ForgedPapers"), papers) << "that quest cost nothing";
	garrison().setAmount(RewardEnum::Wood, 15);
	ASSERT_TRUE(send("footbridge"));
	EXPECT_EQ(charges("ForgedPapers"), papers - 1);
	// One charge for each of the two quests sent. The listener hears nothing of these, only of the
	// speed potion and the papers.
	EXPECT_EQ(charges("LearningPotion"), learning - 2);
	EXPECT_EQ(charges("DiamondLens"), lens);
	EXPECT_EQ(told, (std::vector{AlchemyCraftables::Speed_Potion, AlchemyCraftables::Forged_Papers}));
}

TEST_F(QuestPlanTest, AQuestThatLostItsRewardsCostsNothing) {
	switchOn("SpeedPotion");
	const int before = charges("SpeedPotion");
	garrison().setAmount(RewardEnum::Wood, 30);
	// With its other rewards gone the quest can't start, and the refusal has to come before wood,
	// charges or heroes are touched.
	offer("footbridge").m_rewards.resize(1);

	EXPECT_FALSE(send("footbridge"));
	EXPECT_EQ(garrison().amount(RewardEnum::Wood), 30);
	EXPECT_EQ(charges("SpeedPotion"), before);
	EXPECT_TRUE(player().cats.getUnavilableCatIDs().empty());
}

TEST_F(QuestPlanTest, TheOutcomeFollowsTheChance) {
	const auto winsOf9600 = [](const QuestType& type, int chance) {
		int wins = 0;
		for (int i = 0; i < 9600; ++i) wins += rolled(type, chance).hasWon;
		return wins;
	};
	EXPECT_EQ(winsOf9600(QuestType(), 0), 0);
	// The roll is out of 96: a chance of 48 wins half of 9600, and 95 wins 9500. The margins are
	// about three standard deviations, 49 and 10 wins, so a rare miss can be mere chance.
	EXPECT_NEAR(winsOf9600(QuestType(), 48), 4800, 150);
	EXPECT_NEAR(winsOf9600(QuestType(), 95), 9500, 35);
	EXPECT_EQ(winsOf9600(StoryQuestType(), 0), 9600);
	player().tutManager.m_isTutorial = true;
	EXPECT_EQ(winsOf9600(QuestType(), 0), 9600);
}

TEST_F(QuestPlanTest, ALostQuestKeepsOnlyItsPayUnlessTheRetryWins) {
	Quest quest = rolled(QuestType(), 0);
	EXPECT_EQ(quest.getAvailableRewards().size(), 2u);
	// 96 is the whole range of the roll, so the retry is sure to win and brings the third reward
	// back.
	quest.succesRate = 96;
	quest.changeSuccess();
	EXPECT_TRUE(quest.hasWon && quest.hasRetried);
	EXPECT_EQ(quest.getAvailableRewards().size(), 3u);
}
