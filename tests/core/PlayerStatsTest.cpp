/*
 * Drives the game through its ordinary calls, such as setting gold, redeeming a contract or
 * claiming a potion, and reads the player's statistics afterwards. The counting hangs on
 * listeners, so the tests replace the player, leave the scene or add listeners again, and check
 * that an event is neither missed nor counted twice. Seasonal counts depend on the clock, which is
 * set before the events happen.
 */
#include "battle/BattleEnemy.h"
#include "core/rewards/RewardManager.h"
#include "core/rewards/TheRedeemer.h"
#include "core/scenes/SceneChangeEventManager.h"
#include "engine/scene/World.h"
#include "goals/statistics/PlayerStatsManagerIngame.h"
#include "hall/alchemy/AlchemyStation.h"
#include "tests/GameTest.h"

class PlayerStatsTest : public GameTest {
protected:
	void SetUp() override {
		GameTest::SetUp();
		World::clear();
		// Called for its effect alone: the counter has to be there before the first event.
		PlayerStatsManagerIngame::instance();
	}
	void TearDown() override {
		World::clear();
		GameTest::TearDown();
	}

	// Asks the current player each time, since a load puts another one in its place.
	PlayerStats& stats() { return Player::instance().checkStats(); }
};

TEST_F(PlayerStatsTest, EverythingIsCountedOnceWhoeverWasLoaded) {
	using enum RewardEnum;
	// A second game takes the place of the first one, as when a player brings it from another device.
	Preferences::instance().set("save", Player::instance().getSave());
	Player::Load();

	// Gold is counted by its changes: up from 0 to 100 is a gain of 100, down to 30 is 70 spent.
	garrison().setGold(100);
	garrison().setGold(30);
	garrison().add(Metal, 1'000'000);
	EXPECT_EQ(stats().currency.getInfo(Gold).gain, 100);
	EXPECT_EQ(stats().currency.getInfo(Gold).spend, 70);
	EXPECT_EQ(stats().currency.getInfo(Metal).gain, 1'000'000) << "also what there was no room for";

	TheRedeemer::Redeem("contract.elite");
	EXPECT_EQ(stats().boxOpens.eliteContract, 1);
	const Ref<CatData> hero = Player::instance().cats.getAllCats().at(0);
	// A reference to the live record, so that the dismissal below shows in it.
	const auto& collected = stats().cats.collectedInfo;
	ASSERT_EQ(collected.size(), 1u);
	EXPECT_EQ(collected.begin()->second.collected, 1);
	Player::instance().cats.removeCat(hero->id);
	EXPECT_EQ(collected.begin()->second.dismissed, 1);
}

TEST_F(PlayerStatsTest, CountingGoesOnHoweverThePlayerIsReplaced) {
	// The pointer type picks the Load() without arguments, which reads the preferences.
	void (*const ways[])() = {Player::Load, [] { Player::Load("{}"); }, Player::Clear};
	for (const auto replace : ways) {
		// Without this the first way could load a saved game, and the counts would not start at
		// zero.
		Preferences::instance().removeAll();
		replace();
		// Repeated in each round; the count of 1 below shows that earlier listeners do not add to
		// it.
		PlayerStatsManagerIngame::instance().addGameSceneListeners();
		garrison().setGold(100);
		RewardManager::OnBuffUsed(AlchemyCraftables::AutoTap_Battle);
		EXPECT_EQ(stats().currency.getInfo(RewardEnum::Gold).gain, 100);
		EXPECT_EQ(stats().battle.getBattleItemUses(AlchemyCraftables::AutoTap_Battle), 1);
	}
}

TEST_F(PlayerStatsTest, TheHallIsHeardUntilItIsLeft) {
	AlchemyFormula potion;
	potion.m_newCraftableType = AlchemyCraftables::AutoTap_Battle;
	potion.m_craftableTab = CraftableTab::BattleItem;
	// Of the three claims only the second falls between the start of listening and the change of
	// scene, hence the count of 1.
	AlchemyStation::OnPotionClaimed(potion);
	PlayerStatsManagerIngame::instance().addGameSceneListeners();
	AlchemyStation::OnPotionClaimed(potion);
	SceneChangeEventManager::instance().onSceneChanged();
	AlchemyStation::OnPotionClaimed(potion);
	EXPECT_EQ(stats().crafting.formulasCrafted, (std::map<std::string, int>{{"AutoTap_Battle", 1}}));
	EXPECT_EQ(stats().crafting.getTimesCrafted(CraftableTab::BattleItem), 1);
}

TEST_F(PlayerStatsTest, SeasonsCountWhatBelongsToThem) {
	constexpr int arcane = 33, valentineNotes = 13;
	const auto play = [&] {
		stats().battle.addUsedBattleUltimate(arcane);
		stats().battle.addUsedBattleUltimate(valentineNotes);
		stats().crafting.addCraftedCategory(CraftableTab::BattleItem);
		BattleEnemy::OnEnemyDead(EnemyPrefab::Bear_Panda, "Forest");
	};
	// In February the notes count for their season and the mythic counts stay at 0; in May it is
	// the other way round. The battle totals ignore the season and reach 2.
	Clock::set(DateTime(2026, 2, 14));
	play();
	EXPECT_EQ(stats().events.usedValentineNotes, 1);
	EXPECT_EQ(stats().events.usedAnniversaryArcane, 0);
	EXPECT_EQ(stats().events.mythicCrafting + stats().events.mythicFighting, 0);
	Clock::set(DateTime(2026, 5, 20));
	play();
	EXPECT_EQ(stats().events.usedValentineNotes, 1);
	EXPECT_EQ(stats().events.mythicCrafting, 1);
	EXPECT_EQ(stats().events.mythicFighting, 1);
	EXPECT_EQ(stats().battle.getBattleUltimateUses(arcane), 2);
	EXPECT_EQ(stats().battle.getBattleSceneKills("Forest"), 2);
	EXPECT_EQ(stats().battle.killedBears(), 2);
	EXPECT_EQ(stats().battle.killedBoars(), 0);

	garrison().addUnlockedAlchemyOutfit("aila_rare");
	stats().events.CraftedEventPlushie();
	EXPECT_EQ(stats().events.craftedEventPlushies, (std::array{false, false, false, false, true}));
}

TEST_F(PlayerStatsTest, OnlyTheConvertersOwnExchangesCount) {
	using enum RewardEnum;
	PlayerStats::CurrencyStats& currency = stats().currency;
	// The first pair is booked as gain and the second as spend, but an exchange for gems leaves no
	// entry at all.
	currency.addConvertedMat(Metal, 10, Gem, 5);
	EXPECT_TRUE(currency.materialConverter.empty());
	currency.addConvertedMat(Metal, 10, Gold, 50);
	EXPECT_EQ(currency.materialConverter[Metal].gain, 10);
	EXPECT_EQ(currency.materialConverter[Gold].spend, 50);
}
