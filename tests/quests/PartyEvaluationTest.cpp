/*
 * Tests how a party's chance, time, experience, gold and material cost are worked out from its
 * skills, levels, traits and buffs. evaluate builds a small quest and hires heroes by name;
 * evaluateTraits finds heroes by their traits and hands them on to it. numbers turns the result
 * into one line of text, so that a table can hold a whole outcome and a failure shows the parts
 * that differ. The tables go from plain skills to traits, then to traits that depend on other
 * numbers, and at last to buffs and previews.
 */
#include "quests/party/PartyEvaluation.h"

#include "tests/quests/QuestTest.h"

namespace {
using Names = std::vector<std::string>;

class PartyEvaluationTest : public QuestTest {
protected:
	// A quest of level 10 with a seat for each hero; an empty name leaves the seat empty.
	static PartyEvaluation evaluate(const Names& heroes, const Names& skills, int base, float minutes = 100) {
		QuestType quest;
		quest.level = 10;
		quest.slots = static_cast<int>(heroes.size());
		quest.m_BasePercent = base;
		quest.duration = minutes;
		quest.m_materialCost = {{RewardEnum::Wood, 10}};
		std::vector<Ref<CatData>> party;
		// An empty seat stays in the party as a null hero, because it counts when levels are
		// averaged.
		for (const std::string& hero : heroes) party.push_back(hero.empty() ? Ref<CatData>() : hire(hero));
		return {quest, CatTypeDatabase::instance().getSkill(skills), party};
	}

	// A hero with that trait, just far enough in rank for it to act.
	static std::string heroWith(const std::string& trait, int level) {
		CatTypeDatabase& heroes = CatTypeDatabase::instance();
		for (const std::string& hero : heroes.getBaseTypes()) {
			// Looks at the rare type's first trait and gives back that type with the level, in the
			// form that hire reads.
			if (heroes.getCatType(hero + "_rare")->traits.front()->id == trait) return joined(hero, "_rare ", level);
		}
		// A misspelt trait stops the test here instead of leaving a seat out of the party.
		throw std::runtime_error("nobody has the trait " + trait);
	}
	static PartyEvaluation evaluateTraits(const Names& traits, int level, int base, float minutes = 100) {
		Names heroes;
		for (const std::string& trait : traits) heroes.push_back(heroWith(trait, level));
		// Asks for no skills, so their half counts in full. With base 0 and level 1 that gives 0 +
		// 50 + 5 = 55%, from which the traits' effects can be read off.
		return evaluate(heroes, {}, base, minutes);
	}

	// Chance, minutes, and the percentages of experience, gold and materials.
	static std::string numbers(const PartyEvaluation& party) {
		// Two decimals keep 56.25 and hide the small errors of floats that would spoil a
		// comparison of text.
		const auto rounded = [](float value) { return std::round(value * 100.0) / 100; };
		// The chance is a percentage already, while the others are factors: 1.21 for gold is
		// printed as 121.
		return joined(party.succesRate, "% ", rounded(party.duration), "min exp", rounded(party.bonusExp * 100),
		              " gold", rounded(party.bonusGold * 100), " cost", rounded(party.materialRatio * 100));
	}
};
} // namespace

// The knight fights and learns to climb, the archer shoots, the mage knows magic.
TEST_F(PartyEvaluationTest, SkillsAndLevelsEachAddUpToHalfOfWhatIsMissing) {
	// In the first case 60 is missing from 40, so each half is worth 30. Two of three skills give
	// 20, and levels 10 and 6 on a quest of level 10 average 80%, which gives 24. A half is a
	// whole number, so 55 gives 27, but the shares of it keep their fractions until the sum is
	// cut: 16.67 + 33.33 is 50, where cutting first would give 49. A name without a level stands
	// for level 1.
	const struct {
		const char* why;
		Names heroes, skills;
		int base, chance;
	} cases[] = {
	    {"40 + 20 + 24", {"knight_common 10", "archer_common 6"}, {"fighting", "archery", "magic"}, 40, 84},
	    {"no skills asked: 40 + 30 + 15", {"knight_common 5"}, {}, 40, 85},
	    {"half of 55 is 27: 45 + 0 + 27", {"knight_common 10"}, {"magic"}, 45, 72},
	    {"cut, not rounded: 45 + 0 + 2.7", {"knight_common 1"}, {"magic"}, 45, 47},
	    {"never above 95", {"knight_common 10"}, {"fighting"}, 40, 95},
	    {"asked once, counted once: 0 + 25 + 5", {"knight_common", "knight_common"}, {"fighting", "magic"}, 0, 30},
	    {"asked twice, met twice: 0 + 50 + 5", {"knight_common", "knight_common"}, {"fighting", "fighting"}, 0, 55},
	    {"asked twice, met once: 0 + 25 + 5", {"knight_common", "mage_common"}, {"fighting", "fighting"}, 0, 30},
	    {"the second skill isn't learned yet", {"knight_rare1"}, {"climbing"}, 0, 5},
	    {"at the highest rank it is", {"knight_epic"}, {"climbing", "fighting"}, 0, 55},
	    {"an empty seat has level 0: 0 + 50 + 25", {"knight_common 10", ""}, {"fighting"}, 0, 75},
	    {"nobody yet", {"", ""}, {}, 40, 40},
	    {"thirds add up: 0 + 16.67 + 33.33",
	     {"knight_common 10", "knight_common 5", "knight_common 5"},
	     {"fighting", "magic", "music"},
	     0,
	     50},
	    {"traits sleep in the first two ranks: 0 + 50 + 5", {"lyra_common1", "lyra_common"}, {}, 0, 55},
	};
	for (const auto& [why, heroes, skills, base, chance] : cases)
		EXPECT_EQ(evaluate(heroes, skills, base).succesRate, chance) << why;
}

TEST_F(PartyEvaluationTest, TellsWhichSkillsAreStillMissing) {
	// The one knight covers the first "fighting" and not the second, so it stays in the remaining
	// skills once. The mage is a level short of the quest, and hasLevelReq is false.
	const PartyEvaluation party = evaluate({"knight_common 10", "mage_common 9"}, {"fighting", "fighting", "magic"}, 0);
	EXPECT_EQ(party.isSkillCovered, (std::vector{true, false, true}));
	EXPECT_EQ(party.remainingSkills, CatTypeDatabase::instance().getSkill({"fighting"}));
	EXPECT_FALSE(party.hasLevelReq);
}

// Without traits, these parties have 55% on a quest of 100 minutes. A fighter's trait is for battles only.
TEST_F(PartyEvaluationTest, EveryTraitDoesItsPart) {
	// Equal effects multiply: two lucky heroes give 1.1 * 1.1 = 121% gold, two with attackplan 0.9
	// * 0.9 = 81 minutes, two captains 0.8 * 0.8 = 64. Additions to the chance are added up, so
	// two enduring ones make 55 + 15 + 15 = 85. Some traits need company, as one goodfriend or
	// captain alone changes nothing, and lonetiger needs to be alone. Beside a goodfriend or a
	// dynamicduo, harmonize gives what a second one of them would.
	const std::pair<Names, const char*> cases[] = {
	    {{"fighter"}, "55% 100min exp100 gold100 cost100"},
	    {{"lucky", "lucky"}, "55% 100min exp100 gold121 cost100"},
	    {{"mercenary", "scavenger"}, "55% 100min exp100 gold138 cost100"},
	    {{"attackplan", "attackplan"}, "55% 81min exp100 gold100 cost100"},
	    {{"holyaura"}, "55% 100min exp120 gold100 cost100"},
	    {{"quicklearner"}, "55% 100min exp110 gold100 cost100"},
	    {{"quicklearner", "lonetiger"}, "55% 100min exp100 gold100 cost100"},
	    {{"guildbanner"}, "55% 100min exp100 gold100 cost100"},
	    {{"guildbanner", "guildbanner"}, "55% 100min exp121 gold100 cost100"},
	    {{"lonetiger"}, "65% 100min exp100 gold100 cost100"},
	    {{"speedrunner"}, "55% 100min exp100 gold100 cost100"}, // below the quest's level
	    {{"goodfriend"}, "55% 100min exp100 gold100 cost100"},
	    {{"goodfriend", "goodfriend"}, "75% 100min exp100 gold100 cost100"},
	    {{"captain"}, "55% 100min exp100 gold100 cost100"},
	    {{"captain", "captain"}, "55% 64min exp100 gold100 cost100"},
	    {{"dynamicduo", "fighter"}, "55% 100min exp100 gold100 cost100"},
	    {{"dynamicduo", "dynamicduo", "dynamicduo"}, "75% 100min exp100 gold100 cost100"},
	    {{"fortuneteller", "fortuneteller", "fortuneteller"}, "55% 56.25min exp100 gold100 cost100"},
	    {{"enduring", "enduring"}, "85% 100min exp100 gold100 cost100"},
	    {{"smuggler", "smuggler"}, "55% 100min exp100 gold100 cost50"},
	    {{"potionmaster", "executor"}, "55% 100min exp100 gold100 cost100"}, // no potion, and not 95%
	    {{"harmonize", "goodfriend"}, "75% 100min exp100 gold100 cost100"},
	    {{"harmonize", "harmonize", "lucky"}, "55% 100min exp100 gold121 cost100"},
	    {{"harmonize", "dynamicduo"}, "75% 100min exp100 gold100 cost100"},
	    {{"demonicpossession", "goodfriend", "rusher"}, "75% 50min exp125 gold100 cost100"},
	};
	// The text of the traits goes with a failure, as the table has no names for its cases.
	for (const auto& [traits, expected] : cases)
		EXPECT_EQ(numbers(evaluateTraits(traits, 1, 0)), expected) << testing::PrintToString(traits);
}

TEST_F(PartyEvaluationTest, SomeTraitsDependOnLevelChanceOrTime) {
	// The columns are the ones that traits look at here: level 10 is the quest's own, the base
	// moves the chance, and the minutes decide about enduring. Two executors of level 9 come to
	// exactly 0 + 50 + 45 = 95%, and that is enough for them to act. The rusher's time depends on
	// the chance before it is cut: at exactly 80 it is 65 minutes, at 80.4 it is 75, though both
	// show 80%. Enduring does nothing at 30 minutes. So a captain who first makes 28 out of 35
	// silences it, while at 40 it adds its 15% before the rusher halves the time.
	const struct {
		Names traits;
		int level, base;
		float minutes;
		const char* expected;
	} cases[] = {
	    {{"speedrunner"}, 10, 0, 100, "95% 100min exp150 gold100 cost100"},
	    {{"speedrunner", "fighter"}, 10, 0, 100, "95% 100min exp100 gold100 cost100"},
	    {{"executor", "executor"}, 9, 0, 100, "95% 56.25min exp100 gold100 cost100"},
	    {{"executor", "demonicpossession"}, 10, 0, 100, "75% 100min exp125 gold100 cost100"},
	    {{"rusher"}, 5, 0, 100, "75% 50min exp100 gold100 cost100"},
	    {{"rusher"}, 6, 0, 100, "80% 65min exp100 gold100 cost100"},
	    {{"rusher"}, 6, 2, 100, "80% 75min exp100 gold100 cost100"}, // 2 + 49 + 29.4 is more than 80
	    {{"rusher"}, 8, 0, 100, "90% 85min exp100 gold100 cost100"},
	    {{"rusher"}, 10, 0, 100, "95% 95min exp100 gold100 cost100"},
	    {{"fortuneteller"}, 1, 0, 60, "55% 60min exp100 gold100 cost100"},
	    {{"enduring"}, 1, 0, 30, "55% 30min exp100 gold100 cost100"},
	    {{"enduring", "captain"}, 1, 0, 35, "55% 28min exp100 gold100 cost100"}, // the captain comes first,
	    {{"enduring", "rusher"}, 1, 0, 40, "70% 20min exp100 gold100 cost100"},  // the rusher after
	};
	for (const auto& [traits, level, base, minutes, expected] : cases)
		EXPECT_EQ(numbers(evaluateTraits(traits, level, base, minutes)), expected) << testing::PrintToString(traits);
}

TEST_F(PartyEvaluationTest, BuffsHelpWhileTheyAreSwitchedOn) {
	// Switched on together, since they touch different numbers: time, experience, gold and cost.
	for (const char* buff : {"SpeedPotion", "LearningPotion", "GoldShovel", "ForgedPapers"}) switchOn(buff);
	// With nobody in the seat, the chance is the base alone and the rest shows the buffs by
	// themselves.
	EXPECT_EQ(numbers(evaluate({""}, {}, 10)), "10% 50min exp150 gold150 cost50");
	// Gold multiplies, 1.5 * 1.1 = 165%, but savings on materials are subtracted: 100 - 50 for the
	// papers - 25 for the smuggler = 25. The potion makes 50 minutes, and with it the potionmaster
	// takes another 15% off, which gives 42.5.
	EXPECT_EQ(numbers(evaluateTraits({"potionmaster", "smuggler", "lucky"}, 1, 0)),
	          "55% 42.5min exp150 gold165 cost25");
	// The potion makes 30 minutes out of 60, and at 30 enduring adds nothing.
	EXPECT_EQ(evaluateTraits({"enduring"}, 1, 0, 60).succesRate, 55) << "with the potion the quest is too short";

	// The buffs stay in the list; clearing the flag has to be enough to end their effect.
	for (const auto& buff : player().m_buffManager.getBuffList()) buff->activated = false;
	EXPECT_EQ(numbers(evaluate({""}, {}, 10)), "10% 100min exp100 gold100 cost100");
}

TEST_F(PartyEvaluationTest, PreviewsAnnounceWhatMayComeOnTop) {
	// A fixed day in winter, so that the case with the winter reward doesn't depend on when the
	// test runs.
	Clock::set(DateTime(2026, 12, 10));
	const auto previews = [](const Names& traits) {
		// The quest's own rewards matter as well: duplicator and dualism below announce more of
		// the gem and the rare wood, which are in this list.
		const std::vector<Reward> rewards{{10, RewardEnum::Gold},
		                                  {1, RewardEnum::Gem},
		                                  {2, RewardEnum::RareWood},
		                                  {3, RewardEnum::Winter_Gingerbread}};
		std::string all;
		for (const RewardPreview& preview : RewardPreview::of(evaluateTraits(traits, 1, 0).traits, rewards))
			all += joined(preview.reward, preview.isSure ? " +" : " ", preview.text, ";");
		return all;
	};
	// Lucky raises the gold itself, which numbers shows, so there is nothing to announce.
	EXPECT_EQ(previews({"lucky"}), "");
	EXPECT_EQ(previews({"harmonize", "keeneyes", "flamebringer"}), "Gem 5%;SoulRareAll 20%;Gem 5%;");
	EXPECT_EQ(previews({"lootbringer"}), "RareMetal 15%;RareWood 15%;RareCloth 15%;");
	EXPECT_EQ(previews({"duplicator", "dualism"}), "Gem +1;RareWood +1;");
	EXPECT_EQ(previews({"divinebeing", "gambler"}), "Winter_Gingerbread 15%;Gold <b>±</b>30%;");
	switchOn("EmberLantern");
	// Two chances for the same reward stay two previews and aren't added up to 15%.
	EXPECT_EQ(previews({"spark"}), "SoulRed 10%;SoulRed 5%;");
}
