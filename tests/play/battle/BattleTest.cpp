/*
 * Plays battles through the interface and checks what they leave behind: minutes taken off the
 * quest, gold, items, energy and statistics. The helpers start a quest with a fresh party, hand it
 * to the battle scene through SceneMessenger and wait until blows count; goBackToCamp leads
 * through the result to the quest board. Many checks rest on one sum, 2,500 points of damage for
 * each minute. Two pairs of plays belong together: the second of each starts from what the first
 * has left in the save. The last plays look at ultimates and looks outside a fight.
 */
#include "battle/BattleBackground.h"
#include "battle/BattleEnemy.h"
#include "battle/BattleItemsManager.h"
#include "battle/BattleSceneController.h"
#include "battle/enemies/BattleEnemiesHolder.h"
#include "battle/enemies/BattleEnemyPrefab.h"
#include "battle/heroes/BattleCat.h"
#include "battle/heroes/BattleUltimateSettings.h"
#include "battle/items/BattleItemBallista.h"
#include "battle/items/BattleLootSpawner.h"
#include "battle/preview/UltimatePreview.h"
#include "battle/rules/BattleEnergy.h"
#include "core/ZevUtil.h"
#include "core/scenes/SceneMessenger.h"
#include "engine/interface/Button.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/armory/Armory.h"
#include "quests/party/QuestPlan.h"
#include "quests/tasks/Quest.h"
#include "shop/ads/AdsController.h"
#include "tests/play/EnterHall.h"
#include "tests/play/WatchAd.h"
#include "tests/play/daily/DailyGoal.h"
#include "tests/play/missions/BeginMission.h"

#include <gtest/gtest.h>

namespace {
// Level 5, 45 minutes, three heroes: 17 enemies, most of 6,500 hit points.
constexpr const char* tavern = "tusk_tavern";
const std::vector<std::string> novices{"knight_common", "archer_common", "mage_common"};

GarrsionData& supplies() { return Player::instance().garrison; }
// Takes the first one found and doesn't check that it is the only one; at(0) fails at once when
// there is none. The plays call it anew for each use instead of keeping the enemy, which changes
// with the wave.
template<class T> T& only() { return *World::findAll<T>().at(0); }

// The quest has to be on the board before a plan can be made from its slot. There must be a hero
// for every seat of the quest: at(seat) fails on a shorter list, and names beyond the last seat
// are left out.
Ref<Quest> send(const std::string& id, const std::vector<std::string>& heroes) {
	Player& player = Player::instance();
	player.QuestM.createQuestWithID(id);
	QuestPlan plan(*player.QuestM.getQuestBoardInfo()->getQuestSlotWithTypeID(id));
	for (int seat = 0; seat < plan.type().slots; ++seat) plan.place(seat, player.cats.GenerateNewCat(heroes.at(seat)));
	return plan.start();
}

// The retreat button shows while the opening still runs, so waiting for it alone would let the
// first taps come too early. The further 0.7 seconds outlast the opening.
void awaitFight(Play& play) {
	play.waitFor("BattleHud/Retreat");
	play.wait(0.7);
}

// The messenger has to hold the quest before the scene is loaded. The same quest is returned, so
// that a play can watch its minutes during the battle and after it.
Ref<Quest> fight(Play& play, const std::string& id, const std::vector<std::string>& heroes = novices) {
	enterHallAfterLessons(play);
	const Ref<Quest> quest = SceneMessenger::instance().m_quest = send(id, heroes);
	ZevUtil::LoadScene("BattleScene");
	awaitFight(play);
	return quest;
}

// Ends on the open quest board, where the cards of the quests can be found. It needs a battle that
// has ended or is about to, since it waits for the result first.
void goBackToCamp(Play& play) {
	play.waitFor("LeaveBattlePopup/Panel/Return");
	play.tap("LeaveBattlePopup/Panel/Return");
	play.waitFor("Places/Quests");
	play.wait(1);
	play.tap("Places/Quests");
	play.wait(0.5);
}

// Sets the three stocks instead of adding to them, so a second call also replaces what was left
// over.
void giveItems(int each) {
	supplies().setCatSpeedBattlePotion(each);
	supplies().setAutoTapBattle(each);
	supplies().setInstantDamageBattle(each);
}

// Deals exactly the health that is left, so one call fells one enemy, whatever its strength. The
// blow goes to the enemy directly and not through the tap button.
void fellEnemy() { only<BattleEnemy>().takeDamage(only<BattleEnemy>().currentHP(), BattleEnemy::Blow::Tap); }

// Gives the amount of the first entry of that kind, and 0 when nothing of it has been won. It
// needs the battle scene, because the spawner holds the list.
int lootOf(RewardEnum kind) {
	for (const Reward& reward : only<BattleLootSpawner>().getAcquiredRewards()) {
		if (reward.Type == kind) return static_cast<int>(reward.amount);
	}
	return 0;
}
} // namespace

PLAY(FightsForARunningQuestAndTakesMinutesOff) {
	enterHallAfterLessons(play);
	const Ref<Quest> quest = send(tavern, novices);
	const OngoingDailyQuest& goal = setDailyGoal(DailyQuestType::EnterBattles);
	const Mission& mission = beginMission("enemies");
	play.tap("Places/Quests");
	play.wait(0.6);
	play.picture("battle-card");
	play.tap("tusk_tavern/Battle");
	awaitFight(play);
	const int gold = supplies().Gold();
	EXPECT_EQ(play.label("Foe/Wave"), "Wave 1/17");
	EXPECT_EQ(goal.amountCompleted, 1);
	EXPECT_EQ(Player::instance().stats().battle.getBattleSceneEntries("BattleCamp"), 1);

	for (int i = 0; i < 5; ++i) {
		play.tap("BattleHud/Tap");
		play.press(Key::Space);
	}
	// Five rounds of one tap and one key make ten blows at one point of energy each: 100 - 10 =
	// 90.
	EXPECT_EQ(play.label("Energy/Bar"), "90/100");
	play.picture("battle-taps");
	for (int i = 0; i < 3; ++i) fellEnemy();
	play.wait(0.5);
	play.picture("battle-loot");
	EXPECT_EQ(mission.m_currentAmount, 3);

	play.waitFor("Party/Hero1/Ready", 20);
	play.picture("battle-ready");
	play.tap("Party/Hero1");
	EXPECT_FALSE(play.sees("Party/Hero1/Ready"));
	play.waitFor("DamageText");
	EXPECT_EQ(Player::instance().stats().battle.battleUltimatesUsed["Sword Dance"], 1);
	play.waitFor("Tap/Hint");
	play.picture("battle-hint");

	// Read before the retreat, while the scene with its loot is still there; the gold is compared
	// only back at the camp.
	const int won = lootOf(RewardEnum::Gold);
	play.tap("Retreat");
	play.wait(2.2);
	play.picture("battle-retreat");
	goBackToCamp(play);
	EXPECT_EQ(supplies().Gold(), gold + won);
	// 2,500 points a minute: a first enemy of about 2,000, two of 6,500, and what the party has done since.
	EXPECT_GT(quest->m_timeRemoved, 6);
	EXPECT_LT(quest->m_timeRemoved, 8);
	// The minutes won come off the 45 of the quest. The play itself also takes time, for which 0.6
	// minutes, or 36 seconds, are allowed.
	EXPECT_NEAR(quest->timeLeft, 45 - quest->m_timeRemoved, 0.6);
}

PLAY(ItemsActForTheirTimeAndABattleEndsOnce) {
	const Ref<Quest> quest = fight(play, tavern, {"scorchy_rare", "sigrun_rare", "maren_common"});
	BattleItemsManager& items = only<BattleItemsManager>();
	play.press(Key::Digit1);
	EXPECT_EQ(items.timeLeft(AlchemyCraftables::CatSpeed_Battle_Potion), 0) << "there is none";
	giveItems(2);
	const Mission& mission = beginMission("potions");
	play.press(Key::Digit3);
	play.wait(0.7);
	// This press comes while the first lance is still on its way and must not throw another. The
	// first one lands between 1.1 and 1.3 seconds after its key, and only then is it taken from
	// the stock: 2 before, 1 after.
	play.press(Key::Digit3);
	play.wait(0.4);
	play.picture("battle-lance");
	EXPECT_EQ(play.label("Foe/Wave"), "Wave 1/17");
	EXPECT_EQ(supplies().instantDamageBattle(), 2) << "whoever is killed now has lost none";
	play.wait(0.2);
	EXPECT_EQ(play.label("Foe/Wave"), "Wave 2/17");
	EXPECT_EQ(supplies().instantDamageBattle(), 1) << "one at a time";
	EXPECT_EQ(mission.m_currentAmount, 1);

	play.press(Key::Digit1);
	play.tap("Items/Speed");
	play.press(Key::Digit2);
	play.tap("Items/Ballista");
	play.wait(6);
	play.picture("battle-items");
	// Key and button use one potion each: two minutes less the 6 seconds of waiting are 1.9
	// minutes.
	EXPECT_NEAR(items.timeLeft(AlchemyCraftables::CatSpeed_Battle_Potion), 1.9, 0.02) << "the second adds its minute";
	EXPECT_EQ(play.label("Items/Speed/Amount"), "0");
	EXPECT_GE(Player::instance().battleEnergy, 100) << "arrows cost nothing";

	while (!play.sees("Foe/Leader")) fellEnemy();
	play.press(Key::Escape);
	play.wait(0.3);
	play.picture("battle-escape");
	EXPECT_FALSE(only<BattleSceneController>().hasEnded()) << "two items are at work";
	// This lance is thrown right before the second Escape, which does end the battle, so it is in
	// the air at the retreat. It must neither hurt the enemy nor leave the stock.
	play.press(Key::Digit3);
	play.press(Key::Escape);
	const float removed = quest->m_timeRemoved, health = only<BattleEnemy>().currentHP();
	// Noted after the retreat, when the loot has been paid: the way back to the camp must not pay
	// it again.
	const int gold = supplies().Gold();
	// Longer than the 1.3 seconds in which a lance lands, so a late hit would show in the checks
	// below.
	play.wait(2);
	EXPECT_EQ(only<BattleEnemy>().currentHP(), health) << "neither the lance nor an arrow counts after the retreat";
	EXPECT_EQ(supplies().instantDamageBattle(), 1);
	for (const auto& ballista : World::findAll<BattleItemBallista>()) EXPECT_EQ(ballista->secondsLeft(), 0);
	goBackToCamp(play);
	EXPECT_EQ(quest->m_timeRemoved, removed);
	EXPECT_EQ(supplies().Gold(), gold);
}

// Nobody taps a hero here, so each ultimate that is counted has started by itself. That no hero's
// energy is full at the end shows that the uses didn't wait for a full bar.
PLAY(AWarlordSpursOthersOnAndNeverStrikes) {
	fight(play, tavern, {"sigrun_rare", "judy_rare", "sigrun_rare"});
	for (int whips = 1; whips <= 4; ++whips)
		play.waitUntil(
		    "a free ultimate", [&] { return Player::instance().checkStats().battle.ultUses >= whips; }, 20);
	for (const auto& hero : only<BattleSceneController>().party()) EXPECT_FALSE(hero->energyFull());
}

PLAY(AnEnemyReelsFromAHeavyBlowAndThenStrikesBack) {
	fight(play, tavern);
	fellEnemy();
	play.wait(1.6);
	// Half of the health leaves the enemy alive, so that it can reel and then strike back. The
	// first enemy was felled before, and the 1.6 seconds give the next one time to arrive.
	only<BattleEnemy>().takeDamage(only<BattleEnemy>().currentHP() / 2, BattleEnemy::Blow::Heavy);
	const Ref<Animator> figure = only<BattleEnemyPrefab>().find<Animator>();
	play.wait(0.3);
	EXPECT_EQ(figure->state(), "Reeling");
	play.wait(0.8);
	EXPECT_TRUE(figure->state() == "Charge" || figure->state() == "Stomp") << figure->state();
}

PLAY(EnemiesWhoseLooksWerentDeliveredCanBeFought) {
	enterHallAfterLessons(play);
	// Closed before the scene loads, so the battle has to find its enemies without their looks.
	// Felling one must still bring on the next wave.
	Assets::close(Assets::bundle("enemyprefabbundle"));
	SceneMessenger::instance().m_quest = send(tavern, novices);
	ZevUtil::LoadScene("BattleScene");
	awaitFight(play);
	fellEnemy();
	EXPECT_EQ(play.label("Foe/Wave"), "Wave 2/17");
}

PLAY(ARetreatDuringTheOpeningHolds) {
	fight(play, tavern);
	ZevUtil::LoadScene("Game");
	play.waitFor("Places/Quests");
	SceneMessenger::instance().m_quest = send("pantry_mouse", novices);
	ZevUtil::LoadScene("BattleScene");
	play.waitFor("BattleHud/Retreat");
	play.wait(0.1);
	// Makes sure that the retreat really falls into the opening; on a battle already under way
	// this play would prove nothing.
	ASSERT_FALSE(only<BattleSceneController>().battlePlaying());
	only<BattleSceneController>().retreatButton();
	// The opening would be over by now, and its end must not set the battle going again. No enemy
	// has fallen, so the result shows no loot.
	play.wait(2);
	EXPECT_TRUE(only<BattleSceneController>().hasEnded());
	EXPECT_TRUE(play.sees("NoLoot"));
}

PLAY(ABossIsBeatenInTwoBattles) {
	const Ref<Quest> quest = fight(play, "baron_tuskworth");
	EXPECT_TRUE(play.label("Foe/Health").ends_with("/" + ZevUtil::displayNumber(9000))) << play.label("Foe/Health");
	giveItems(1);
	play.press(Key::Digit3);
	play.wait(1.4);
	play.picture("battle-boss");
	play.tap("Retreat");
	goBackToCamp(play);
	// The half minute on either side leaves room for the time that passes during the battle and on
	// the way back.
	EXPECT_NEAR(quest->timeLeft, 77.5, 0.5) << "a lance takes 12";

	play.tap("baron_tuskworth/Battle");
	awaitFight(play);
	// Opens the popup for more energy on purpose, so that the victory finds something to close.
	// Keys don't reach the battle through a popup, which is why the blows below go straight to the
	// controller.
	play.tap("Energy/Refill");
	while (!only<BattleSceneController>().hasEnded()) only<BattleSceneController>().playerTap(true);
	play.wait(3.6);
	EXPECT_FALSE(play.sees("Ads_RefillTapPopup")) << "the result closes what was open";
	EXPECT_EQ(play.label("LeaveBattlePopup/Panel/Title"), "Victory!");
	play.picture("battle-victory");
	goBackToCamp(play);
	EXPECT_TRUE(play.sees("baron_tuskworth/Finish"));
	EXPECT_FALSE(play.sees("baron_tuskworth/Battle"));
}

PLAY(ABossIsAFightOfSomeThreeHundredTaps) {
	fight(play, "duchess_of_mud", {"knight_rare", "archer_rare", "mage_rare"});
	int taps = 0;
	for (; taps < 1000 && !only<BattleSceneController>().hasEnded(); ++taps) {
		// Filled before each blow, so the count depends on the strength of the blows and not on
		// the energy. Ready ultimates are used at every tenth tap. The limit of 1,000 taps lets a
		// fight that doesn't end fail the check below instead of running on forever.
		BattleEnergy::fillToMax();
		play.press(Key::Space);
		play.wait(0.15);
		for (const char* hero : {"Party/Hero1", "Party/Hero2", "Party/Hero3"}) {
			if (taps % 10 == 0 && play.sees(joined(hero, "/Ready"))) play.tap(hero);
		}
	}
	EXPECT_GT(taps, 200);
	EXPECT_LT(taps, 400);
}

PLAY(LeavesABattleForAMinigameWithAllItHasWon) {
	play.open("Game");
	supplies().overwriteLevel(3);
	const Ref<Quest> quest = fight(play, tavern);
	const int gold = supplies().Gold();
	for (int i = 0; i < 3; ++i) fellEnemy();
	const int won = lootOf(RewardEnum::Gold);
	play.tap("Bottom/Games");
	play.wait(0.4);
	play.picture("battle-break");
	play.tap("BattleBreakPopup/Panel/Memory/Play");
	play.waitUntil("the game", [] { return Scenes::activeName() == "MemoryGameScene"; });
	// The first enemy has about 2,000 points and the next two 6,500 each: 15,000 / 2,500 = 6
	// minutes. Leaving for the game must settle minutes and gold just as a retreat does.
	EXPECT_NEAR(quest->m_timeRemoved, 6, 0.1);
	EXPECT_EQ(supplies().Gold(), gold + won);
}

PLAY(TheLessonsGiveOneBallistaAndNoRefill) {
	fight(play, tavern);
	supplies().setAutoTapBattle(2);
	// Set once the fight is on, and after the stock, so that the two presses show both rules: a
	// second ballista doesn't come, and the one that did is not taken from the 2 in stock.
	Player::instance().tutManager.m_isTutorial = true;
	play.press(Key::Digit2);
	play.press(Key::Digit2);
	EXPECT_EQ(World::findAll<BattleItemBallista>().size(), 1u);
	EXPECT_EQ(supplies().autoTapBattle(), 2);
	EXPECT_FALSE(play.sees("Energy/Refill"));
}

PLAY(ClosesTheGameInABattle) {
	fight(play, tavern);
	for (int i = 0; i < 3; ++i) fellEnemy();
	// Quits with the battle still open and its loot not yet paid out; the next play looks for the
	// 6 minutes in the save.
	play.quit();
}

PLAY_AFTER(ClosesTheGameInABattle, KeepsWhatThatBattleWon) {
	enterHallAfterLessons(play);
	// The quest is looked up on the board by its type, since it has been loaded anew and no
	// reference from the play before is left.
	const auto slot = Player::instance().QuestM.getQuestBoardInfo()->getQuestSlotWithTypeID(tavern);
	EXPECT_NEAR(QuestManager::getQuest(*slot)->m_timeRemoved, 6, 0.1);
}

PLAY(IsKilledInABattle) {
	fight(play, tavern);
	const int gold = supplies().Gold();
	for (int i = 0; i < 3; ++i) fellEnemy();
	giveItems(1);
	play.press(Key::Digit1);
	play.wait(0.3);
	// Using the potion has saved the game and so paid the loot up to here, although the battle
	// goes on.
	EXPECT_EQ(supplies().Gold(), gold + lootOf(RewardEnum::Gold)) << "it is saved with the potion that was used";
	play.press(Key::Digit3);
	play.wait(1.3);
	const int won = lootOf(RewardEnum::Gold);
	Player::SaveNow();
	Player::SaveNow();
	// The loot counts from the start of the battle, including what the potion's save has paid. The
	// sum holds only if each save pays just what came since the last one.
	EXPECT_EQ(supplies().Gold(), gold + won) << "and paid once";
}

PLAY_AFTER(IsKilledInABattle, KeepsWhatItHadWonWhenKilled) {
	enterHallAfterLessons(play);
	const auto slot = Player::instance().QuestM.getQuestBoardInfo()->getQuestSlotWithTypeID(tavern);
	// Three enemies give 6 minutes, and the lance fells a fourth of 6,500 points: 6,500 / 2,500 =
	// 2.6, together 8.6.
	EXPECT_NEAR(QuestManager::getQuest(*slot)->m_timeRemoved, 8.6, 0.2);
	EXPECT_EQ(supplies().catSpeedBattlePotion(), 0);
}

PLAY(ABattleEndsWithItsQuestWhenTheComputerSlept) {
	fight(play, tavern);
	for (int i = 0; i < 3; ++i) fellEnemy();
	play.skip(TimeSpan::fromMinutes(20));
	// The three enemies took 6 of the 45 minutes, which leaves 39, and 20 of these have passed.
	// The second skip goes beyond the rest, so the quest ends and the battle with it.
	EXPECT_FALSE(only<BattleSceneController>().hasEnded()) << "there are 19 minutes left to fight for";
	play.skip(TimeSpan::fromMinutes(20));
	EXPECT_TRUE(only<BattleSceneController>().hasEnded());
	play.wait(3);
	play.picture("battle-slept");
	EXPECT_EQ(play.label("Panel/Left/Time"), "0s");
	goBackToCamp(play);
	EXPECT_TRUE(play.sees("tusk_tavern/Finish"));
}

PLAY(RefillsEnergyByAPotionAndThenByAnAd) {
	fight(play, tavern);
	AdsController::Init();
	// A reference into the player's data: each value set below counts at once, even while a popup
	// is open.
	float& energy = Player::instance().battleEnergy;
	energy = 0;
	play.tap("BattleHud/Tap");
	EXPECT_TRUE(play.sees("Tap/Spent"));
	play.wait(0.3);
	play.picture("battle-spent");

	supplies().setEnergyPotion(1);
	play.tap("Energy/Refill");
	play.wait(0.4);
	play.picture("battle-potion");
	BattleEnergy::fillToMax();
	play.wait(0.1);
	EXPECT_FALSE(play.find("Drink")->find<Button>()->isInteractable()) << "nobody drinks for nothing";
	energy = 0;
	play.wait(0.1);
	play.tap("Drink");
	EXPECT_EQ(energy, 100);
	EXPECT_EQ(supplies().energyPotion(), 0);

	energy = 5;
	play.tap("Energy/Refill");
	play.wait(0.4);
	play.press(Key::Space);
	// A blow would cost one point and leave less than 5. Energy may come back meanwhile, so more
	// than 5 is fine.
	EXPECT_GE(energy, 5) << "keys don't reach the battle through a popup";
	play.waitFor("Panel/Watch");
	play.tap("Panel/Watch");
	watchAd(play);
	EXPECT_EQ(energy, 100);

	Player::instance().minigameManager.giveEnergyPotion();
	supplies().setEnergyPotion(0);
	play.tap("Energy/Refill");
	play.wait(0.4);
	play.picture("battle-ad");
	play.waitFor("Panel/Watch");
	const Ref<Button> watch = play.find("Ads_RefillTapPopup/Panel/Watch")->find<Button>();
	EXPECT_FALSE(play.sees("Stock/Fifth"));
	// The next ad needs two things: 30 minutes since the last one, and energy that isn't full.
	// After 29 minutes the time is still short; after 30 only the full energy is in the way, until
	// it is set to 0.
	play.skip(TimeSpan::fromMinutes(29));
	EXPECT_FALSE(watch->isInteractable());
	play.skip(TimeSpan::fromMinutes(1));
	EXPECT_FALSE(watch->isInteractable()) << "the energy has come back by itself";
	energy = 0;
	play.wait(1);
	EXPECT_TRUE(watch->isInteractable());
}

PLAY(NothingInABattleFlashesForThoseWhoAskSo) {
	fight(play, tavern);
	// Sets off a ballista, an ultimate and an enemy's blow, then looks at the field twenty times.
	// A sprite that stays tinted for three looks counts three times, so the sum only tells none
	// from some.
	const auto flashesInASecond = [&] {
		giveItems(1);
		play.press(Key::Digit2);
		only<BattleSceneController>().party().front()->useUlt(true);
		only<BattleEnemy>().enemyAttackCallback();
		int flashes = 0;
		for (int step = 0; step < 20; ++step) {
			play.press(Key::Space);
			for (const auto& sprite : play.find("Field")->findAllBelow<SpriteRenderer>())
				flashes += sprite->isLive() && sprite->color().g < 1;
			for (const auto& burst : World::findAll<ParticleSystem>())
				flashes += burst->isLive() && burst->object()->name() == "Burst" && burst->isAlive();
		}
		return flashes;
	};
	Player::instance().m_hideFlashingImages = true;
	EXPECT_EQ(flashesInASecond(), 0);
	Player::instance().m_hideFlashingImages = false;
	// The same second with flashes allowed shows that the counting can see them; without it, the 0
	// above could come from looking in the wrong place.
	EXPECT_GT(flashesInASecond(), 0);
}

PLAY(EveryEnemyAndPlaceCanBeMet) {
	fight(play, "map_upside_down");
	EXPECT_NE(only<BattleSceneController>().backgroundName(), "RANDOM");
	for (const auto& [name, place] : enumNames(QuestType::BattleBackground{}).all()) {
		// These two names stand for a choice and for the number of places, not for a place. The
		// loops here go over the whole enums, so a new value without its picture, enemies or
		// figure fails.
		if (name == "RANDOM" || name == "COUNT") continue;
		EXPECT_TRUE(Assets::has<BattleBackground>(name)) << name;
	}
	for (int pool = 0; pool < static_cast<int>(QuestType::BattleEnemyPool::COUNT); ++pool)
		EXPECT_FALSE(only<BattleEnemiesHolder>().kindsOf(QuestType::BattleEnemyPool{pool}).empty());
	for (int kind = 0; kind < static_cast<int>(EnemyPrefab::SIZE); ++kind) {
		const std::string look = "Battle_" + enumText(EnemyPrefab{kind});
		EXPECT_TRUE(Assets::find<Template>(look)->object()->find<BattleEnemyPrefab>()) << look;
	}
}

PLAY(TheArmoryShowsAHerosUltimate) {
	play.open("IceboxScene");
	lazy<Armory>()->Show(Player::instance().cats.GenerateNewCat("maren_rare"));
	play.wait(0.5);
	play.picture("battle-armory");
	play.tap("Armory/Panel/Ultimate");
	EXPECT_EQ(play.label("UltimatePreview/Panel/Title"), "Tidal Wave");
	play.wait(1.8);
	play.picture("battle-preview");
	play.waitFor("DamageText");
	EXPECT_EQ(play.label("DamageText"), "-" + ZevUtil::displayNumber(1000));
	// The preview shows its damage as a round 1,000 and must leave the player's statistics alone.
	EXPECT_EQ(Player::instance().checkStats().battle.ultUses, 0);

	play.wait(1.5);
	play.tap("Scene/Provoke");
	play.wait(0.85);
	play.picture("battle-provoked");
	const std::string enemy = play.find("Stage/Dummy")->find<Animator>()->state();
	EXPECT_TRUE(enemy == "Charge" || enemy == "Stomp") << enemy;
	EXPECT_EQ(play.find("Stage/Performer")->find<Animator>()->state(), "Staggering");

	play.press(Key::Escape);
	const Ref<CatType> knight = CatTypeDatabase::instance().getCatType("knight_common");
	// The same hero dances with the sword in his usual look; the outfit handed over here changes
	// the ultimate and with it the title.
	lazy<UltimatePreview>()->ShowHero(*knight, knight->GetOutfitFromName("knight_corsair"));
	play.wait(0.1);
	EXPECT_EQ(play.label("UltimatePreview/Panel/Title"), "Cannon Shot") << "some looks bring their own";
}

PLAY(EveryUltimateReachesItsEnemy) {
	play.open("IceboxScene");
	const Ref<Object> target = Object::make("Target");
	int hits = 0;
	const auto& all = BattleUltimateSettings::instance().m_ultimatePrefabs;
	for (int id = 0; id < std::ssize(all); ++id) {
		const auto ultimate = BattleUltimateSettings::instance().GetUltimate(id, id % 3, "test");
		EXPECT_FALSE(ultimate->m_damageTimers.empty()) << all[id].UltimateName;
		// The hits arrive later, during the wait below, so the counter must live until then. One
		// callback for each ultimate is expected; a missing or a doubled one upsets the sum.
		ultimate->Play(target, [&hits] { ++hits; });
	}
	play.wait(1.5);
	EXPECT_EQ(hits, std::ssize(all));
}
