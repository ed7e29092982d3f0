/*
 * Checks the hero types and the draws from them. Evolution is walked as a chain of type ids; draws
 * are counted over many rounds and compared with the expected shares, and stay repeatable because
 * HeroesTest seeds the shared chance. The draws depend on the roster: its queues of previous
 * heroes shut out recent ones, and some heroes of the calendar join once met. The last test covers
 * sprite packs, which are delivered by callback in later frames.
 */
#include "core/settings/GarrisonSettings.h"
#include "engine/scene/World.h"
#include "shop/CatContract.h"
#include "tests/heroes/HeroesTest.h"

#include <map>
#include <numeric>
#include <set>

using Grade = CatSettings::Grade;

TEST_F(HeroesTest, EveryHeroRisesThroughFiveRanksAndChangesClothesTwice) {
	const auto& bases = CatTypeDatabase::instance().getBaseTypes();
	EXPECT_EQ(std::set(bases.begin(), bases.end()).size(), bases.size());
	for (const std::string& hero : bases) {
		std::vector<std::string> looks;
		int rank = 0;
		// Follows evolutionType from the common type until it is empty, and rank counts the steps
		// from 0 to 4.
		for (Ref<CatType> at = type(hero + "_common"); at; ++rank) {
			EXPECT_EQ(static_cast<int>(at->rank), rank) << at->typeId;
			EXPECT_EQ(at->skills.size(), 2u);
			EXPECT_GE(at->traits.size(), 1u);
			looks.push_back(at->GetCurrentEvolutionOutfit()->spritePackID);
			at = at->evolutionType.empty() ? Ref<CatType>() : type(at->evolutionType);
		}
		EXPECT_EQ(looks,
		          (std::vector{hero + "_common", hero + "_rare", hero + "_rare", hero + "_epic", hero + "_epic"}));
	}
}

TEST_F(HeroesTest, BoxesDrawEachOfTheirHeroesButNoneOfTheLastTwo) {
	for (const Grade grade : {Grade::Common, Grade::Rare, Grade::Mythic}) {
		std::set<std::string> expected;
		for (const std::string& id : CatTypeDatabase::instance().catNameData().getCatsByRarity(grade))
			if (GarrisonSettings::instance().isAlwaysInBoxes(id)) expected.insert(id);
		ASSERT_GE(expected.size(), 4u) << "with fewer, the last two leave hardly a choice";

		std::map<std::string, int> drawn;
		// 400 draws for each hero, so an even choice gives each about 400, and 80 either way is
		// allowed.
		const int draws = 400 * static_cast<int>(expected.size());
		FixedSizeQueue& previous = roster().previousCats(grade);
		for (int i = 0; i < draws; ++i) {
			const Ref<CatType> hero = CatTypeDatabase::instance().getRandomByGrade(grade);
			ASSERT_TRUE(hero);
			// Must come before the Enqueue: the queue is the roster's own, taken by reference, so
			// each entry narrows the next draws.
			EXPECT_EQ(std::ranges::count(previous, hero->typeId), 0);
			previous.Enqueue(hero->typeId);
			++drawn[hero->typeId];
		}
		EXPECT_EQ(drawn.size(), expected.size());
		for (const auto& [id, count] : drawn) {
			EXPECT_TRUE(expected.contains(id)) << id;
			EXPECT_NEAR(count, 400, 80) << id;
		}
	}
}

TEST_F(HeroesTest, ABoxIsNeverEmpty) {
	std::string drawn;
	for (const std::string& id : CatTypeDatabase::instance().catNameData().getCatsByRarity(Grade::Mythic))
		drawn += joined(drawn.empty() ? "" : ",", "\"", id, "\"");
	// With all mythic heroes listed as previous, the grade has nobody left to draw, and the
	// contract must still grant someone.
	Player::Load(joined("{\"cats\": {\"m_previousMythicCats\": {\"_list\": [", drawn, "]}}}"));
	ASSERT_FALSE(CatTypeDatabase::instance().getRandomByGrade(Grade::Mythic));

	CatContract contract;
	contract.gradeWeights = {0, 0, 5};
	EXPECT_TRUE(contract.GrantCat());
}

TEST_F(HeroesTest, CalendarHeroesAreDrawnOnceThePlayerMetThem) {
	const auto drawn = [](const std::string& id) {
		int count = 0;
		for (int i = 0; i < 1000; ++i)
			count += CatTypeDatabase::instance().getRandomByGrade(Grade::Mythic)->typeId == id;
		return count;
	};
	EXPECT_FALSE(CatTypeDatabase::instance().getRandomCollectedByGrade(Grade::Mythic)) << "nobody was met yet";
	EXPECT_EQ(drawn("san_common"), 0);
	roster().GenerateNewCat("san_common");
	roster().GenerateNewCat("vaeini_common");
	EXPECT_GT(drawn("san_common"), 50);
	EXPECT_EQ(drawn("vaeini_common"), 0) << "comes by the calendar alone";
	for (int i = 0; i < 20; ++i)
		EXPECT_EQ(CatTypeDatabase::instance().getRandomCollectedByGrade(Grade::Mythic)->typeId, "san_common");
}

TEST_F(HeroesTest, WeightsDecideHowOftenAnIndexIsDrawn) {
	// Without any weight the first index is returned.
	EXPECT_EQ(CatTypeDatabase::getWeightedRandom({0, 0}), 0);
	const struct {
		std::vector<int> weights, shares; // the last weight counts one less
	} cases[]{{{70, 25, 5}, {70, 25, 4}}, {{1, 1}, {1, 0}}, {{0, 0, 5}, {0, 0, 4}}, {{0, 3, 0}, {0, 2, 0}}};
	for (const auto& [weights, shares] : cases) {
		const double total = std::accumulate(shares.begin(), shares.end(), 0.0);
		std::vector<int> drawn(weights.size());
		for (int i = 0; i < 10000; ++i) ++drawn[CatTypeDatabase::getWeightedRandom(weights)];
		// For 70, 25 and 5 the shares add up to 99, so about 7071, 2525 and 404 of 10000 draws are
		// expected, each within 200.
		for (std::size_t i = 0; i < weights.size(); ++i) EXPECT_NEAR(drawn[i], shares[i] / total * 10000, 200) << i;
	}
}

TEST_F(HeroesTest, SpritesArriveLaterUnlessTheyAreCancelled) {
	CatTypeDatabase& heroes = CatTypeDatabase::instance();
	heroes.CatBundle.arrive(Assets::bundle("catspritepackbundle"));
	std::vector<std::string> arrived;
	const auto wanted = [&](const Ref<CatSpritePack>& pack) { arrived.push_back(pack->name()); };
	heroes.getSpritePack(wanted, "knight_epic");
	// Cancels just the request before it: the mage asked for afterwards still arrives, and
	// nobody_common gets no call at all.
	heroes.markAllLoadingAsCancelled();
	heroes.getSpritePack(wanted, "mage_common");
	heroes.getSpritePack(wanted, "nobody_common");
	EXPECT_TRUE(arrived.empty());
	for (int frame = 0; frame < 4; ++frame) World::step();
	EXPECT_EQ(arrived, std::vector<std::string>{"CatSpritePack_mage_common"});
	heroes.CatBundle.arrive({});
	World::clear();
}
