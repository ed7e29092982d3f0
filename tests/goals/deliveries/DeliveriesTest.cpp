#include "goals/challenges/TradeUp.h"
#include "goals/friends/FriendCode.h"
#include "goals/friends/Friendship.h"
#include "goals/honor/HonorBatch.h"
#include "goals/honor/HonorSettings.h"
#include "shop/ShopItem.h"
#include "tests/GameTest.h"
#include "tests/InTimeZone.h"

namespace {
class TradeUps : public GameTest {
protected:
	using State = TradeUp::State;

	// Pays with what it is given for the purpose.
	bool begin(TradeUp tradeUp) {
		garrison().setMetalLevel(9);
		garrison().setWoodLevel(9);
		garrison().setClothLevel(9);
		for (const FormulaMaterial& line : tradeUp.formula().m_mats) {
			if (!line.isHero()) garrison().setAmount(line.m_type, line.amount);
		}
		return tradeUp.start(tradeUp.formula());
	}
};

class Friends : public GameTest {};

class Honor : public GameTest {
protected:
	void SetUp() override {
		GameTest::SetUp();
		Player::instance().cats.addFirstHeroes();
		garrison().overwriteLevel(30);
		HonorBatch::CheckReset();
	}
	static int recruit(const std::string& typeAndLevel) {
		const int id = Player::instance().cats.GenerateNewCat(typeAndLevel)->id;
		Player::instance().cats.removeFavorite(id);
		return id;
	}
};

void restartGame() { Player::Load(Player::instance().getSave()); }
} // namespace

TEST_F(TradeUps, EachTurnPaysOnceWhateverTheClockDoes) {
	using enum TradeUp::Type;
	const InTimeZone zone(InTimeZone::berlin);
	const DateTime spring(2027, 3, 28, 1), autumn(2027, 10, 31, 1); // the clock is about to change
	for (const auto& [type, start] : {std::pair{Daily, spring},
	                                  {Weekly, spring},
	                                  {Monthly, spring},
	                                  {Daily, autumn},
	                                  {Weekly, autumn},
	                                  {Monthly, autumn}}) {
		SCOPED_TRACE(joined(type, " ", start.text()));
		Player::instance().challengeManager = {};
		Clock::set(start);
		TradeUp tradeUp(type);
		const DateTime nextTurn = ChallengeSettings::NextChallengeTime(type);
		ASSERT_TRUE(begin(tradeUp));
		EXPECT_FALSE(tradeUp.claim());
		tradeUp.finishNow();
		EXPECT_TRUE(tradeUp.claim());
		EXPECT_FALSE(tradeUp.claim());

		for (const auto& [moment, state] : {std::pair{nextTurn.addSeconds(-1), State::Earned},
		                                    {nextTurn, State::Offered},
		                                    {start, State::Earned},
		                                    {start.addDays(-40), State::Earned}}) {
			Clock::set(moment);
			restartGame();
			EXPECT_EQ(tradeUp.state(), state) << moment.text();
		}
	}
}

TEST_F(TradeUps, ABrewOutlivesItsTurnAndLeavesTheNextOneFree) {
	for (const bool isHurried : {false, true}) {
		Clock::set(DateTime(2027, 3, isHurried ? 20 : 10, 23, 50));
		TradeUp daily(TradeUp::Type::Daily);
		const ChallengeFormula& brewed = daily.formula();
		ASSERT_TRUE(begin(daily));
		Clock::advance(isHurried ? TimeSpan::fromMinutes(20) : TimeSpan::fromDays(7));
		if (isHurried) daily.finishNow();
		restartGame();

		const int before = garrison().amount(brewed.m_reward.Type);
		EXPECT_EQ(&daily.formula(), &brewed);
		EXPECT_TRUE(daily.claim());
		EXPECT_EQ(garrison().amount(brewed.m_reward.Type), before + brewed.m_reward.amount);
		EXPECT_EQ(daily.state(), State::Offered);
	}
}

TEST_F(TradeUps, ABrewThatEndsInTheSkippedHourTakesItsFullTime) {
	const InTimeZone zone(InTimeZone::berlin);
	const DateTime skipped(2027, 3, 28, 2, 30);
	Clock::set(skipped.date());
	TradeUp daily(TradeUp::Type::Daily);
	ASSERT_TRUE(begin(daily));
	Player::instance().challengeManager.dailyChallengeGroup.finishTime = skipped.withKind(DateTime::Kind::Local);
	restartGame();
	Clock::advance(TimeSpan::fromMinutes(149));
	EXPECT_EQ(daily.state(), State::Brewing);
	Clock::advance(TimeSpan::fromMinutes(1));
	EXPECT_EQ(daily.state(), State::Ready);
}

TEST_F(TradeUps, TheTradeUpOfAnOlderSaveBringsItsLookOnceAndForAll) {
	Player::instance().m_tradeUpCurrentCraftable = AlchemyCraftables::CatOutfit;
	TradeUp::adoptOldTradeUp();
	TradeUp monthly(TradeUp::Type::Monthly);
	ASSERT_TRUE(monthly.claim());
	for (int month = 0; month < 12; ++month) {
		Clock::set(DateTime(2026, 4, 2).addMonths(month));
		TradeUp::adoptOldTradeUp();
		const bool isTheLook = monthly.formula().m_challengeId == "challenge_knight_shiny";
		EXPECT_EQ(monthly.state(), isTheLook ? State::Earned : State::Offered);
	}
}

TEST_F(TradeUps, AClockThatWasYearsAheadDelaysNeitherABrewNorTheNextTurn) {
	const DateTime today(2026, 3, 4, 12);
	TradeUp claimed(TradeUp::Type::Daily), brewing(TradeUp::Type::Weekly);
	Clock::set(DateTime(2040, 1, 4, 12));
	ASSERT_TRUE(begin(claimed));
	claimed.finishNow();
	ASSERT_TRUE(claimed.claim());
	ASSERT_TRUE(begin(brewing));

	Clock::set(today);
	EXPECT_EQ(claimed.state(), State::Earned);
	EXPECT_EQ(brewing.state(), State::Brewing);
	Clock::set(today.addDays(1));
	EXPECT_EQ(claimed.state(), State::Offered);
	EXPECT_EQ(brewing.state(), State::Ready);
}

TEST_F(Friends, ACodeSurvivesTypingButNoSlip) {
	const std::string code = FriendCode::own();
	restartGame();
	EXPECT_EQ(FriendCode::own(), code);

	std::string sloppy = " " + code + "\n", slip = code;
	std::erase(sloppy, '-');
	std::ranges::transform(sloppy, sloppy.begin(), [](unsigned char letter) { return std::tolower(letter); });
	slip[1] = slip[1] == 'A' ? 'B' : 'A';
	EXPECT_EQ(FriendCode::read(sloppy), code);
	for (const std::string& wrong : {slip, code.substr(1), std::string()}) EXPECT_FALSE(FriendCode::read(wrong));
}

TEST_F(Friends, ThreeChestsAWeekAndTheWeekOnlyMovesForward) {
	const std::vector chest{Reward(100, RewardEnum::Gold)};
	Player::instance().m_friendshipReward = 1;
	Friendship::addTokens(5);
	while (Friendship::CollectChest(chest)) {
	}
	EXPECT_EQ(garrison().Gold(), 300);

	for (const DateTime moment : {DateTime(2026, 2, 20), DateTime(2026, 3, 8, 23, 59)}) {
		Clock::set(moment);
		Friendship::turnWeek();
		EXPECT_EQ(Player::instance().m_referredUserTokens, 2);
		EXPECT_FALSE(Friendship::RewardAvailable());
	}

	Clock::set(DateTime(2026, 3, 9, 0, 1));
	EXPECT_TRUE(Friendship::addUserWithID("on Monday"));
	EXPECT_FALSE(Friendship::addUserWithID("on Monday"));
	while (Friendship::CollectChest(chest)) {
	}
	EXPECT_EQ(garrison().Gold(), 400) << "last week's tokens have lapsed, and Monday's hasn't";
}

TEST_F(Friends, TheNextWeekComesOnMondayAfterAClockWasYearsAhead) {
	Player& player = Player::instance();
	player.m_friendshipReward = 1;
	Clock::set(DateTime(2040, 1, 2));
	Friendship::addTokens(1);
	player.m_weeklyClaimedRewards = Friendship::WEEKLY_REWARD_AMOUNT;
	for (const auto& [moment, claimed] : {std::pair(DateTime(2026, 3, 4), 3), {DateTime(2026, 3, 9), 0}}) {
		Clock::set(moment);
		Friendship::turnWeek();
		EXPECT_EQ(player.m_weeklyClaimedRewards, claimed);
	}
}

TEST_F(Honor, ABatchLastsSevenDaysFromTheGamesBeginning) {
	const Ref<HonorMission> first = HonorBatch::missions().front();
	ASSERT_EQ(HonorBatch::missions().size(), 10u);
	for (const DateTime moment : {DateTime(2026, 3, 11, 11, 59), DateTime(2025, 1, 1)}) {
		Clock::set(moment);
		HonorBatch::CheckReset();
		EXPECT_TRUE(first);
	}
	Clock::set(DateTime(2026, 4, 2, 9));
	HonorBatch::CheckReset();
	EXPECT_FALSE(first);
	restartGame();
	EXPECT_EQ(Player::instance().m_nextHonorMissionReset, DateTime(2026, 4, 8, 12));

	for (const DateTime moment : {DateTime(2040, 1, 1), DateTime(2026, 4, 2, 9)}) {
		Clock::set(moment);
		HonorBatch::CheckReset();
	}
	EXPECT_EQ(Player::instance().m_nextHonorMissionReset, DateTime(2026, 4, 8, 12)) << "the clock was years ahead";
}

TEST_F(Honor, ABatchKeepsItsHourWhenSummerTimeBeginsAndEnds) {
	const InTimeZone zone(InTimeZone::berlin);
	for (const DateTime due : {DateTime(2026, 4, 1, 12), DateTime(2026, 10, 28, 12)}) {
		SCOPED_TRACE(due.text());
		Clock::set(due.addDays(-7));
		HonorBatch::CheckReset();
		for (const DateTime moment : {due.addSeconds(-1), due}) {
			Player::instance().m_honorMissionHasReset = false;
			Clock::set(moment);
			restartGame();
			HonorBatch::CheckReset();
			EXPECT_EQ(Player::instance().m_honorMissionHasReset, moment == due);
		}
	}
}

TEST_F(Honor, PaysEachMissionAndEachBonusOnce) {
	std::vector<int> bonuses;
	for (const Ref<HonorMission>& mission : HonorBatch::missions()) {
		mission->catBaseType = "poppy";
		const int before = garrison().Honor();
		ASSERT_TRUE(HonorBatch::deliver(mission, recruit("poppy_common 10")));
		EXPECT_FALSE(HonorBatch::deliver(mission, recruit("poppy_common 10")));
		bonuses.push_back(garrison().Honor() - before - HonorSettings::instance().RewardFromMission(*mission));
	}
	EXPECT_EQ(bonuses, (std::vector{0, 0, 50, 0, 0, 100, 0, 0, 0, 200}));
}

TEST_F(Honor, ListsTheRightHeroesWithTheFreeOnesFirst) {
	const Ref<HonorMission> mission = HonorBatch::missions().front();
	mission->catBaseType.clear();
	mission->minCatGrade = CatSettings::Grade::Rare;
	mission->minCatEvolution = CatSettings::Rank::Common1;
	mission->minCatLevel = 4;
	const int tooYoung = recruit("mags_rare 3"), free = recruit("mags_common1 4"), favourite = recruit("hazel_epic 9"),
	          older = recruit("dante_rare 6"), mythic = recruit("nyx_epic 9"), lowRank = recruit("mags_common 9");
	Player::instance().cats.addFavorite(favourite);

	std::vector<int> listed;
	for (const auto& hero : HonorBatch::GetEligibleCatsForMission(*mission)) listed.push_back(hero->id);
	EXPECT_EQ(listed, (std::vector{older, free, favourite, tooYoung}));
	for (const int unfit : {tooYoung, favourite, mythic, lowRank}) EXPECT_FALSE(HonorBatch::deliver(mission, unfit));
}

TEST_F(Honor, AnybodyMayGoWhereASavedBatchNamesALegend) {
	const Ref<HonorMission> mission = HonorBatch::missions().front();
	mission->catBaseType = "cassio";
	mission->minCatGrade = CatSettings::Grade::Mythic;
	const int legend = recruit("cassio_epic 10"), other = recruit("nyx_epic 10");
	const int promised = HonorSettings::instance().RewardFromMission(*mission);
	HonorBatch::CheckReset();
	EXPECT_FALSE(HonorBatch::deliver(mission, legend));
	EXPECT_TRUE(HonorBatch::deliver(mission, other));
	EXPECT_EQ(garrison().Honor(), promised);
}

TEST_F(Honor, EverySeasonAddsGoodsThatHonorBuys) {
	const std::size_t always = HonorSettings::instance().shopItems().size();
	for (const int month : {2, 4, 6, 7, 9, 11, 12}) {
		Clock::set(DateTime(2027, month, 2));
		const auto items = HonorSettings::instance().shopItems();
		EXPECT_GT(items.size(), always) << month;
		for (const Ref<ShopItem>& item : items) {
			garrison().setAmount(RewardEnum::HonorToken, item->price - 1);
			EXPECT_FALSE(item->canAfford());
			garrison().setAmount(RewardEnum::HonorToken, item->price);
			item->Buy();
			EXPECT_EQ(garrison().Honor(), 0) << item->id();
		}
	}
}
