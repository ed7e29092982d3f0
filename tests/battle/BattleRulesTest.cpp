/*
 * Checks the arithmetic of battles: how a quest's level, duration and remaining time turn into
 * enemies, how damage turns back into minutes, and what heroes, loot and energy come to. The
 * fixture builds BattleTerms from a quest made on the spot, and party() hands the terms of the
 * first test's quest to HeroPower. Energy and ad refills depend on the clock instead, which their
 * tests move step by step, each expectation building on the state the one before has left.
 */
#include "battle/rules/BattleEnergy.h"
#include "battle/rules/BattleTerms.h"
#include "battle/rules/HeroPower.h"
#include "battle/rules/LootTable.h"
#include "tests/quests/QuestTest.h"

namespace {
class BattleRulesTest : public QuestTest {
protected:
	static BattleTerms terms(int level, float duration, float left, int heroes, BattleType kind = BattleType::Normal) {
		QuestType type;
		type.level = level;
		type.duration = duration;
		type.battleType = kind;
		Quest quest;
		quest.m_duration = duration;
		quest.timeLeft = left;
		quest.catIds.resize(heroes);
		return {type, quest};
	}

	// A plain attack does 12.5, and the ultimates of the three grades 850, 1062.5 and 1275.
	static std::vector<HeroPower> party(const std::vector<std::string>& heroes) {
		std::vector<Ref<CatType>> types;
		for (const std::string& id : heroes) types.push_back(CatTypeDatabase::instance().getCatType(id));
		// The terms are for two heroes whatever the size of the party, so 8500 enemy health
		// underlies each figure.
		return HeroPower::ofParty(types, terms(3, 100, 40, 2));
	}
};

TEST_F(BattleRulesTest, AQuestBecomesAWaveAndDamageBecomesMinutes) {
	const BattleTerms battle = terms(3, 100, 40, 2);
	EXPECT_EQ(battle.enemyMaxHP, 8500); // 1000, and 500 for each full 10,000 of 100 x 3 x 500
	// The whole 100 minutes are worth 150,000 damage, so the 40 that are left make 60,000: a
	// leader with twice 8500, five full enemies and a last one with the remaining 500.
	// getTotalEnemies() counts for the whole duration instead.
	EXPECT_EQ(battle.wave(), (std::vector<float>{17000, 8500, 8500, 8500, 8500, 8500, 500}));
	EXPECT_EQ(battle.getTotalEnemies(), 17); // 17,000 and 15.6 times 8,500
	EXPECT_EQ(battle.catDPS, 12.5);
	EXPECT_NEAR(battle.tapDamage, 94.444, 0.001);

	// At 1500 damage a minute, 15,000 take off 10. The second argument costs half a minute for
	// each 60, so 120 leave 9, and a battle without damage comes out negative.
	EXPECT_FLOAT_EQ(battle.getTimeRemoved(15000), 10);
	EXPECT_FLOAT_EQ(battle.getBattleResult(15000, 120), 9);
	EXPECT_FLOAT_EQ(battle.getBattleResult(0, 60), -0.5);
}

TEST_F(BattleRulesTest, MinutesOfLongQuestsAreDearer) {
	// At 150 a minute still costs 500 damage, at 151 about 680 and at 300 about 857. For 300 that
	// makes some 257,000 in all; less 17,000 for the leader, 28.3 enemies of 8500 remain, which
	// round up to 29 and make 30 with the leader.
	const struct {
		float duration, minutesFor10000;
		int enemies;
	} cases[] = {{150, 20, 16}, {151, 14.711f, 22}, {300, 11.667f, 30}};
	for (const auto& [duration, minutes, enemies] : cases) {
		const BattleTerms battle = terms(1, duration, duration, 1);
		EXPECT_NEAR(battle.getTimeRemoved(10000), minutes, 0.001) << duration;
		EXPECT_EQ(battle.getTotalEnemies(), enemies) << duration;
		EXPECT_EQ(std::ssize(battle.wave()), enemies) << duration;
	}
}

TEST_F(BattleRulesTest, AQuestWithoutTimeYieldsNone) {
	// With no time left, wave() still holds one enemy, of zero health, rather than being empty.
	// The 3 would cost 0.025 minutes on a running quest, and here it costs nothing.
	for (const BattleTerms& battle : {terms(1, 5, 0, 1), terms(1, 5, -2, 1), terms(1, 0, 0, 1)}) {
		EXPECT_EQ(battle.wave(), std::vector<float>{0});
		EXPECT_EQ(battle.getBattleResult(0, 3), 0);
		EXPECT_EQ(battle.getTimeRemoved(10), 0);
	}
}

TEST_F(BattleRulesTest, ABossLosesAMinuteForEachPoint) {
	// A boss takes its health straight from the quest: 45 for the time left, 200 for the full
	// duration. The 500 passed below isn't charged, though it would cost over four minutes
	// elsewhere.
	const BattleTerms boss = terms(6, 200, 45, 3, BattleType::Boss);
	EXPECT_EQ(boss.wave(), std::vector<float>{45});
	EXPECT_EQ(boss.leaderHP(), 200);
	EXPECT_EQ(boss.getBattleResult(12, 500), 12);
	EXPECT_EQ(boss.ultimateDamage(CatSettings::Grade::Mythic), 3);
}

TEST_F(BattleRulesTest, TraitsChangeHowTheFirstHeroFights) {
	// 1105 is 850 x 1.3, and linden_rare with two knights has 1275 x 1.3 x 1.3 = 2154.75.
	// Companions matter in other ways too: knight_rare has an energy factor of 1 alone and 1.5
	// with aurelia_rare, but knight_common stays at 1.
	const struct {
		std::vector<std::string> heroes;
		float attack, ultimate, energyFactor;
		bool attacks = true, whips = false;
	} cases[] = {
	    {{"knight_common1"}, 12.5, 850, 1}, // too low a rank
	    {{"knight_rare"}, 112.5, 1105, 1},
	    {{"dante_rare"}, 12.5, 1062.5, 1.5},
	    {{"scorchy_rare"}, 11.25, 956.25, 1},
	    {{"aurelia_rare"}, 62.5, 1593.75, 1.5},
	    {{"ember_rare"}, 118.75, 1657.5, 1.5, true, true},
	    {{"sigrun_rare"}, 12.5, 1062.5, 1, false, true},
	    {{"linden_rare", "knight_common", "knight_rare"}, 125, 2154.75, 1},
	    {{"linden_rare", "sigrun_common", "dante_common"}, 12.5, 1275, 1.5, false, true},
	    {{"knight_rare", "aurelia_rare"}, 112.5, 1105, 1.5},
	    {{"knight_common", "aurelia_rare"}, 12.5, 850, 1},
	};
	for (const auto& one : cases) {
		SCOPED_TRACE(testing::PrintToString(one.heroes));
		const HeroPower hero = party(one.heroes).front();
		EXPECT_NEAR(hero.m_dps, one.attack, 0.01);
		EXPECT_NEAR(hero.m_ultDmg, one.ultimate, 0.01);
		EXPECT_EQ(hero.energyFactor(), one.energyFactor);
		EXPECT_EQ(hero.attacks(), one.attacks);
		EXPECT_EQ(hero.whips(), one.whips);
	}
}

TEST_F(BattleRulesTest, OnlyTheFirstGeneratorGivesThree) {
	const auto amounts = [](const std::vector<std::string>& heroes) {
		std::vector<int> all;
		for (const HeroPower& hero : party(heroes)) all.push_back(hero.m_generateAmount);
		return all;
	};
	EXPECT_EQ(amounts({"knight_rare", "aurelia_rare", "scorchy_rare"}), (std::vector{0, 3, 2}));
	EXPECT_EQ(amounts({"linden_rare", "scorchy_rare"}), (std::vector{3, 2}));
	EXPECT_EQ(amounts({"linden_rare", "scorchy_common", "exton_rare"}), (std::vector{2, 0, 2}));
}

TEST_F(BattleRulesTest, LootFollowsItsTickets) {
	using enum RewardEnum;
	const LootTable table(5, {});
	EXPECT_EQ(table.ticketCount(), 7801); // 5000, 3 x 916, 3 x 16 and 5
	// Upper bounds belong to their kind: gold ends at 5000, the common materials at 7748 and the
	// gems at 7801. A roll above the count falls through to SoulBlueRare.
	for (const auto& [roll, kind] : std::map<int, RewardEnum>{{0, Gold},
	                                                          {5000, Gold},
	                                                          {5001, Metal},
	                                                          {7748, Cloth},
	                                                          {7749, RareMetal},
	                                                          {7801, Gem},
	                                                          {7802, SoulBlueRare}})
		EXPECT_EQ(table.kindAt(roll), kind) << roll;
	EXPECT_EQ(LootTable(5, party({"pearl_rare", "chica_common"})).ticketCount(), 6000 + 3 * 960 + 3 * 50 + 20);

	const LootTable doubled(5, party({"san_rare", "pupcaller_rare"}));
	for (int i = 0; i < 300; ++i) {
		const auto [reward, pieces] = doubled.draw(false);
		const bool isCommon = reward.Type == Metal || reward.Type == Wood || reward.Type == Cloth;
		// Each draw is held to a range, not an average: gold lies between 64.79 and 79.21, common
		// materials between 8 and 12, and the others are exactly 2.
		const auto [usual, spread] = reward.Type == Gold ? std::pair(72., 7.21)
		                             : isCommon          ? std::pair(10., 2.)
		                                                 : std::pair(2., 0.);
		EXPECT_NEAR(reward.amount, usual, spread) << enumText(reward.Type);
	}
}

TEST_F(BattleRulesTest, EnergyComesBackByTheClock) {
	const auto after = [](double seconds) {
		Clock::advance(TimeSpan::fromSeconds(seconds));
		BattleEnergy::settle();
		return player().battleEnergy;
	};
	EXPECT_EQ(after(0), 100) << "a new player's is full";
	player().battleEnergy = 10;
	// One point comes back every four seconds: 60 seconds bring 15, and the 150 of ten minutes
	// stop at 100.
	EXPECT_EQ(after(60), 25);
	EXPECT_EQ(after(600), 100);
	EXPECT_EQ(after(-3600), 100) << "summer time has ended";
}

TEST_F(BattleRulesTest, AnAdRefillsOnceInHalfAnHour) {
	BattleEnergy::refillByAd();
	for (const auto& [minutes, isDue] : {std::pair(29, false), {2, true}}) {
		Clock::advance(TimeSpan::fromMinutes(minutes));
		EXPECT_EQ(BattleEnergy::isAdRefillDue(), isDue);
	}
	BattleEnergy::refillByAd();
	Clock::advance(TimeSpan::fromDays(-100));
	EXPECT_FALSE(BattleEnergy::isAdRefillDue());
	Clock::advance(TimeSpan::fromMinutes(31));
	EXPECT_TRUE(BattleEnergy::isAdRefillDue()) << "nobody waits until the clock is where it was";
}
} // namespace
