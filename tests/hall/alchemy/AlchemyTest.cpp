#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/ZevUtil.h"
#include "events/ZevrinEventManager.h"
#include "hall/alchemy/AlchemySettings.h"
#include "hall/alchemy/AlchemyUnlockableFormulas.h"
#include "hall/alchemy/Kettle.h"
#include "hall/market/Exchange.h"
#include "heroes/CatTypeDatabase.h"
#include "tests/GameTest.h"

#include <set>

namespace {
class Alchemy : public GameTest {
protected:
	static const std::vector<AlchemyFormula>& formulas() { return AlchemySettings::instance().m_formulas; }
	static const AlchemyFormula& named(std::string_view name) {
		return formulas().at(std::ranges::find(formulas(), name, &AlchemyFormula::m_name) - formulas().begin());
	}
	static bool isListed(std::string_view name) {
		return std::ranges::count(AlchemySettings::instance().listed(), &named(name)) == 1;
	}
};

class Market : public GameTest {};

// A player who has done more than any pet asks for.
void doEverything() {
	constexpr int often = 1'000'000;
	Player& player = Player::instance();
	PlayerStats& stats = player.checkStats();
	for (int kind = 0; kind < static_cast<int>(RewardEnum::SIZE); ++kind)
		stats.currency.getInfo(static_cast<RewardEnum>(kind)) = {often, often};
	for (const char* scene : {"Savanna", "Beach", "Forest", "PineForest", "Snow"})
		stats.battle.battleSceneEntered[scene] = stats.battle.battleSceneKills[scene] = often;
	for (const char* ultimate : {"Dragon Fire", "Tidal Wave"}) stats.battle.battleUltimatesUsed[ultimate] = often;
	for (const auto item :
	     {AlchemyCraftables::AutoTap_Battle, AlchemyCraftables::Diamond_Lens, AlchemyCraftables::Speed_Potion})
		stats.battle.battleItemsUsed[item] = often;
	stats.battle.totalEnemiesDefeated = {{EnemyPrefab::Boar_Brown, often}, {EnemyPrefab::Bear_Brown, often}};
	stats.crafting.sacrificedCats = stats.crafting.categoryCrafted[CraftableTab::GuildItem] = often;
	stats.mainhall = {often, often, often, often};
	stats.boxOpens = {often, often, often, often, often};
	stats.miniGame.memory.TimesRushedFinish = stats.miniGame.memory.TimesTranquilFinish = often;

	PlayerStats::EventStats& events = stats.events;
	for (int* count :
	     {&events.stolenFromAnniversarySkell, &events.enteredAnniversaryDesert, &events.usedAnniversaryArcane,
	      &events.givenChristmasGifts, &events.fakeChristmasGifts, &events.matchedPotions, &events.matchedLeaves,
	      &events.matchedEggs, &events.usedValentineNotes, &events.totalEasterEggs, &events.pollinated,
	      &events.matchedEasterLeaves, &events.usedEasterShower, &events.mythicStoryReading, &events.mythicFighting,
	      &events.mythicCrafting, &events.enteredSummerBeach, &events.gemsFromBeach, &events.goldFromBeach})
		*count = often;
	events.givenTreats.fill(often);
	events.cleanedUpTricks.fill(often);
	events.blockedStation.fill(often);
	events.snowmanProgress = 100;
	events.playedOnNewYears = true;
	for (const char* hero : {"anubis_common", "cassio_common", "prisma_common", "vaeini_common"})
		player.cats.GenerateNewCat(hero);
}
} // namespace

TEST_F(Alchemy, EveryFormulaCanBePaidAndNamesWhatExists) {
	for (const AlchemyFormula& formula : formulas()) {
		SCOPED_TRACE(formula.m_name);
		EXPECT_TRUE(std::ranges::is_partitioned(formula.m_mats, &FormulaMaterial::isHero));
		std::set<std::pair<RewardEnum, std::string>> kinds;
		for (const FormulaMaterial& line : formula.m_mats) {
			EXPECT_TRUE(kinds.emplace(line.m_type, line.id).second);
			EXPECT_GE(ZevUtil::getRewardMaterial(line.m_type, line.id), 0);
			EXPECT_TRUE(!line.isHero() || CatTypeDatabase::instance().knows(line.id + "_common"));
		}
		if (formula.makesHero()) {
			EXPECT_TRUE(CatTypeDatabase::instance().knows(formula.m_catType));
		} else if (formula.makesPet()) {
			const PlayerCatPart* pet = PlayerCatSpriteDatabase::instance().GetPlayerCatPartFromUnlockableId(
			    formula.petId(), CustomizePart::Item);
			EXPECT_TRUE(pet && pet->unlockType == PlayerCatPart::UnlockType::Alchemy) << "not the hero's kitten";
		} else {
			EXPECT_GT(ZevUtil::getCraftableCapacity(formula.m_newCraftableType), 0);
		}
	}
}

TEST_F(Alchemy, EveryPetHasToBeEarnedAndIsSewnWithinTwoYears) {
	const auto pets = AlchemyUnlockableFormulas::formulas();
	ASSERT_EQ(pets.size(), 62u);
	for (const UnlockableNamespace& pet : pets) EXPECT_FALSE(pet.isEarned()) << pet.formulaName;

	doEverything();
	EXPECT_FALSE(isListed("alch_pet_marie_name")) << "it isn't summer";
	garrison().overwriteLevel(150);
	for (DateTime day(2027, 1, 1, 12); day.year() < 2029; day = day.addDays(5)) {
		Clock::set(day);
		for (const AlchemyFormula* formula : AlchemySettings::instance().listed()) {
			if (!formula->makesPet() || formula->isCollected()) continue;
			for (const FormulaMaterial& line : formula->m_mats) garrison().setAmount(line.m_type, line.amount);
			ASSERT_TRUE(Kettle::start(*formula)) << formula->m_name;
			Kettle::claim();
		}
	}
	for (const UnlockableNamespace& pet : pets)
		EXPECT_TRUE(garrison().hasUnlockedAlchemyOutfit(pet.unlockableItem)) << pet.unlockableItem;
}

TEST_F(Alchemy, EveryEventOfEveryYearHasItsOwnEggs) {
	for (DateTime day(2026, 1, 2, 12); day.year() < 2030; day = day.addDays(9)) {
		Clock::set(day);
		const auto eggs = AlchemySettings::instance().eggsOfSeason();
		const auto* event = ZevrinEventManager::GetCurrentEvent();
		EXPECT_TRUE(event ? eggs.size() >= 2 : eggs.empty()) << day.text();
		for (const AlchemyFormula* egg : eggs)
			EXPECT_TRUE(ZevrinEventManager::isEventReward(egg->m_mats.front().m_type)) << egg->m_name;
	}
}

TEST_F(Alchemy, AFormulaOfOneYearReturnsInLaterYearsOnly) {
	Clock::set(DateTime(2027, 7, 10));
	AlchemyFormula formula;
	for (const auto& [event, isInSeason] :
	     {std::pair{"Summer_2026", true}, {"MidSummer_2025", true}, {"Summer_2028", false}, {"Winter_2026", false}}) {
		formula.m_eventName = event;
		EXPECT_EQ(formula.isInSeason(), isInSeason) << event;
	}
}

TEST_F(Alchemy, RefusesWhatIsLackingFullUniqueOrEarly) {
	const AlchemyFormula& potion = named("alch_speedpotion_name");
	EXPECT_EQ(Kettle::refusal(potion), "tooltip_errorresources");
	garrison().setGold(1000);
	garrison().setAmount(RewardEnum::Wood, 100);
	ASSERT_TRUE(Kettle::start(potion));
	EXPECT_FALSE(Kettle::start(potion));
	Kettle::claim();
	EXPECT_EQ(Kettle::refusal(potion), "tooltip_errorinventory");
	EXPECT_EQ(garrison().Gold(), 600);

	garrison().addUnlockedAlchemyOutfit("ken_common");
	EXPECT_EQ(Kettle::refusal(named("alch_pet_ken_name")), "tooltip_error_petLimit");
	Player::instance().cats.GenerateNewCat("finn_common");
	EXPECT_EQ(Kettle::refusal(named("alch_egg_finn_name")), "tooltip_error_catLegendLimit");

	Clock::set(potion.m_availableFrom().addDays(-1));
	EXPECT_EQ(Kettle::refusal(potion), "tooltip_error_formulaLocked");
}

TEST_F(Alchemy, ASavedCraftWithoutAFormulaLeavesTheKettleFree) {
	garrison().setGold(1000);
	garrison().setAmount(RewardEnum::Wood, 100);
	for (const char* type : {"", "nobody_common"}) {
		Player::instance().m_NewAlchemyCurrentCraftable = AlchemyCraftables::Cat;
		Player::instance().m_AlchemyCurrentCraftableString = type;
		EXPECT_FALSE(Kettle::isReady());
		EXPECT_TRUE(Kettle::start(named("alch_speedpotion_name")));
	}
}

TEST_F(Alchemy, WaitsNoLongerThanItsCraftsAndExchangesTakeWhenTheClockIsSetBack) {
	garrison().setGold(1000);
	garrison().setAmount(RewardEnum::Wood, 100);
	ASSERT_TRUE(Kettle::start(named("alch_speedpotion_name")));
	ASSERT_TRUE(RunningExchange::start({RewardEnum::Wood, RewardEnum::Gold, 4}));
	Player::instance().exchangeAdReadyTime = Clock::now();
	Clock::set(Clock::now().addDays(-365));
	Kettle::followClock();
	RunningExchange::followClock();
	EXPECT_EQ(Kettle::timeLeft(), TimeSpan::fromMinutes(1));
	EXPECT_EQ(RunningExchange::timeLeft(), TimeSpan::fromMinutes(2));
	EXPECT_EQ(Player::instance().exchangeAdReadyTime, Clock::now().addHours(1));
}

TEST_F(Market, ExchangesAtItsRates) {
	using enum RewardEnum;
	struct Case {
		Exchange exchange;
		int offered, received;
		float minutes;
	};
	for (const auto& [exchange, offered, received, minutes] : {Case{{Metal, Wood, 1}, 5, 3, 0.5},
	                                                           {{Metal, Wood, 3}, 15, 10, 1.5},
	                                                           {{Metal, Wood, 10}, 50, 35, 5},
	                                                           {{Cloth, RareWood, 3}, 900, 3, 45},
	                                                           {{Gold, Wood, 1}, 100, 2, 0.5},
	                                                           {{Gold, RareCloth, 7}, 35'000, 7, 105},
	                                                           {{Wood, Gold, 1}, 5, 20, 0.5},
	                                                           {{RareWood, Gold, 1}, 1, 750, 0.5},
	                                                           {{RareWood, Wood, 1}, 1, 100, 0.5},
	                                                           {{RareWood, RareMetal, 1}, 2, 1, 15}}) {
		EXPECT_EQ(std::tuple(exchange.offered(), exchange.received(), exchange.minutes()),
		          std::tuple(offered, received, minutes));
	}
}

// Fractions are dropped, so an even number of steps has the best rate there is.
TEST_F(Market, NoRoundOfExchangesMakesAProfit) {
	auto goods = Exchange::goods;
	std::ranges::sort(goods);
	const auto rate = [](RewardEnum from, RewardEnum to) {
		const Exchange exchange{from, to, 2};
		return static_cast<double>(exchange.received()) / exchange.offered();
	};
	do {
		double left = 1;
		for (std::size_t i = 1; i < goods.size(); ++i) {
			left *= rate(goods[i - 1], goods[i]);
			ASSERT_LT(left * rate(goods[i], goods[0]), 1) << "from " << enumText(goods[0]);
		}
	} while (std::ranges::next_permutation(goods).found);
}

TEST_F(Market, TakesNoMoreThanIsThereAndGivesNoMoreThanFits) {
	using enum RewardEnum;
	garrison().setAmount(RewardEnum::Metal, 500);
	garrison().setAmount(RewardEnum::Wood, garrison().capacity(Wood) - 7);
	EXPECT_EQ((Exchange{Metal, Wood}).mostSteps(), 2);
	EXPECT_FALSE(RunningExchange::start({Metal, Wood, 3}));
	EXPECT_FALSE(RunningExchange::start({Metal, Gold, 101}));
	EXPECT_FALSE(RunningExchange::start({Metal, Gold, 0}));
	ASSERT_TRUE(RunningExchange::start({Metal, Gold, 100}));
	EXPECT_FALSE(RunningExchange::claim());
	RunningExchange::finishNow();
	EXPECT_TRUE(RunningExchange::claim());
	EXPECT_FALSE(RunningExchange::claim());
	EXPECT_EQ(std::pair(garrison().amount(RewardEnum::Metal), garrison().Gold()), std::pair(0, 2000));
}
