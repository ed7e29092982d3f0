/*
 * Carries a quest through its battle, from the messenger that brings it to the minutes handed
 * back. Setting up fills the terms, the background, the party and the enemies, and then the phase
 * moves from Opening through Fighting to Ended and never back. Damage gathers in m_damage, and the
 * terms turn it into minutes. Saves during the fight pay out part of the winnings through
 * keepWinnings, and endBattle pays the rest, so both rely on m_keptMinutes to count no minute
 * twice.
 */
#include "battle/BattleSceneController.h"

#include "battle/BattleBackground.h"
#include "battle/BattleEnemy.h"
#include "battle/BattleItemsManager.h"
#include "battle/LeaveBattlePopup.h"
#include "battle/energy/BattleEnergyDisplay.h"
#include "battle/heroes/BattleCat.h"
#include "battle/heroes/BattlePlayerCat.h"
#include "battle/items/BattleLootSpawner.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/RewardManager.h"
#include "core/save/SavedGame.h"
#include "core/scenes/SceneChangeEventManager.h"
#include "core/scenes/SceneMessenger.h"
#include "engine/base/Random.h"
#include "engine/scene/Time.h"
#include "events/ZevrinEventManager.h"
#include "frame/scenes/SceneLoading.h"
#include "frame/screens/ScreenStack.h"
#include "frame/widgets/SecondTap.h"
#include "heroes/CatTypeDatabase.h"
#include "quests/panel/InitQuestBoard.h"
#include "quests/tasks/Quest.h"

#include <cmath>
#include <ranges>

LISTED(BattleSceneController)

// Setting up.

void BattleSceneController::join(Ref<Quest> quest) {
	// A second press while the scene loads would count the daily quest twice.
	if (SceneLoading::instance().isLoading()) return;
	Player::instance().dailyqManager.RegisterDailyQuestChange(DailyQuestType::EnterBattles, 1);
	SceneMessenger::instance().m_quest = quest;
	ZevUtil::LoadScene("BattleScene");
}

void BattleSceneController::started() {
	const Ref<Quest> quest = SceneMessenger::instance().m_quest;
	if (!quest) {
		// Without a quest there is no party and there are no terms, so the battle counts as over
		// and taps or a retreat do nothing until the hall has loaded.
		m_phase = Phase::Ended;
		return ZevUtil::LoadScene("Game");
	}
	initQuest(*quest);
	// Both clocks are read at the same moment, since minutesMissed compares how far each has moved
	// from here.
	m_arrival = ZevrinTimeWrapper::Now();
	m_arrivalInGame = Time::now();
	SavedGame::OnSaving.add(this, &BattleSceneController::keepWinnings);
	SceneChangeEventManager::instance().onSceneChanged.add(this, &BattleSceneController::fastEndBattle);
}

void BattleSceneController::initQuest(const Quest& quest) {
	const Ref<QuestType> type = quest.type();
	// The order of these steps matters: initParty works out the heroes' powers from m_terms, and
	// countVisit needs the background name that loadBackground sets.
	m_terms = BattleTerms(*type, quest);
	m_questLevel->setText(joined(type->level));
	m_questName->setText(type->title());
	m_storyQMarker->setActive(type->isStory());
	loadBackground(type->battleBackground);
	countVisit();
	initParty(quest, type->level);
	m_battleEnemy->setEnemies(*type, quest.succesRate);
}

void BattleSceneController::initParty(const Quest& quest, int questLevel) {
	std::vector<Ref<CatData>> heroes;
	std::vector<Ref<CatType>> types;
	// There may be no more heroes than figures in the scene. An id without a hero is skipped and
	// the next one moves up, so the ids 4, 9 and 7 with 9 unknown fill the first two figures.
	// Heroes, types and powers share one index, which is why the first two lists grow together.
	for (const int id : quest.catIds | std::views::take(m_battleCats.size())) {
		const Ref<CatData> hero = Player::instance().cats.getCat(id);
		if (!hero) continue;
		heroes.push_back(hero);
		types.push_back(CatTypeDatabase::instance().getCatType(hero->catTypeID));
	}
	const std::vector<HeroPower> powers = HeroPower::ofParty(types, m_terms);
	for (std::size_t i = 0; i < heroes.size(); ++i) {
		const double headStart = 0.5 * static_cast<double>(i); // so that they don't strike as one
		m_party.emplace_back(m_battleCats[i])->setCat(heroes[i], powers[i], headStart);
	}
	m_battleLootSpawner->setupRewards(LootTable(questLevel, powers));
}

void BattleSceneController::loadBackground(QuestType::BattleBackground place) {
	if (place == QuestType::BattleBackground::RANDOM) place = Random::shared().pick(m_randomBackgroundPool);
	// Kept before the asset is looked up, so that the visit is counted under this name even when
	// no background is found.
	m_backgroundName = enumText(place);
	const Ref<BattleBackground> asset = Assets::find<BattleBackground>(m_backgroundName);
	if (!asset) return Log::info("NullReferenceException BattleBackground");
	m_background->setSprite(asset->background);
	m_background->setEnabled(true);
	const bool showsEffects = Player::instance().m_showBackgroundVFX;
	const Ref<Template> weather = showsEffects ? asset->weatherEffect_HighRes : asset->weatherEffect_LowRes;
	if (weather) copy(weather->object(), m_weatherParent);
}

void BattleSceneController::countVisit() const {
	PlayerStats& stats = Player::instance().stats();
	stats.battle.addBattleSceneEntry(m_backgroundName);
	if (isSummerBeach()) ++stats.events.enteredSummerBeach;
	if (m_backgroundName == "Savanna" && ZevrinEventManager::isCurrentEvent("Anniversary"))
		++stats.events.enteredAnniversaryDesert;
}

bool BattleSceneController::isSummerBeach() const {
	return m_backgroundName == "Beach" && ZevrinEventManager::isCurrentEvent("Summer");
}

// The fight.

void BattleSceneController::actualStartBattle() {
	if (m_phase != Phase::Opening) return;
	m_phase = Phase::Fighting;
	start(battleTimer());
}

// A game that is killed loses no more than the last few seconds, and nothing of an item's worth.
Task BattleSceneController::battleTimer() {
	constexpr int secondsBetweenSaves = 10;
	while (battlePlaying()) {
		co_await seconds(1);
		if (++m_battleTime % secondsBetweenSaves == 0) Player::Save(false);
		const float missed = minutesMissed();
		// Time that passed without the fight and time won by damage use up the quest together:
		// with 30 minutes left and damage worth 12, the battle ends at 18 missed minutes. If it
		// ended during the wait above, the retreat does nothing.
		if (missed > 0 && missed + m_terms.getTimeRemoved(m_damage) >= m_terms.questTimeLeft) retreatButton();
	}
}

void BattleSceneController::playerTap(bool automatic) {
	if (hasEnded()) return;
	std::vector<Ref<BattleCat>> charging = m_party;
	// Works on a copy, so the party itself keeps its heroes. When all of them are fully charged
	// nobody gains energy, but the tap still does its damage.
	std::erase_if(charging, [](const Ref<BattleCat>& hero) { return hero->energyFull(); });
	if (!charging.empty()) Random::shared().pick(charging)->addToEnergy(2, 3.5f);
	if (!automatic) m_battleEnergyDisplay->spendOne();
	m_battleEnemy->takeDamage(m_terms.tapDamage, automatic ? BattleEnemy::Blow::Arrow : BattleEnemy::Blow::Tap);
}

void BattleSceneController::generateEnergy(int amount) { m_battleEnergyDisplay->gain(amount); }

// The end.

void BattleSceneController::playVictory(bool hasWon) {
	// endBattle guards itself against a second call, but ShowResult doesn't, and without this
	// check a late call would show the result again.
	if (hasEnded()) return;
	endBattle(hasWon);
	ShowResult(hasWon);
}

void BattleSceneController::retreatByKey() {
	// The question is put only if something would be wasted; otherwise the left side is true and
	// the retreat follows at once.
	if (!wouldWaste() || m_retreatQuestion->confirms()) retreatButton();
}

// An item that is still at work, or an ultimate that is charged.
bool BattleSceneController::wouldWaste() const {
	using enum AlchemyCraftables;
	return !hasEnded() && (m_battleItemsManager->timeLeft(CatSpeed_Battle_Potion) > 0 ||
	                       m_battleItemsManager->timeLeft(AutoTap_Battle) > 0 ||
	                       std::ranges::any_of(m_party, [](const auto& hero) { return hero->energyFull(); }));
}

void BattleSceneController::quitting() {
	// The battle has to end first, so that its last loot and minutes are part of the save.
	fastEndBattle();
	Player::SaveNow();
}

void BattleSceneController::endBattle(bool hasWon) {
	// The phase changes before anything is paid, so a save that happens during the steps below
	// finds the battle ended and keepWinnings pays nothing a second time.
	if (std::exchange(m_phase, Phase::Ended) == Phase::Ended) return;
	m_battleItemsManager->stopAll();
	m_battlePlayerCat->rest();
	grant(m_battleLootSpawner->takeUnpaid());
	// Only what the saves haven't taken off yet: a result of 7.5 minutes with 5 already kept
	// leaves 2.5. It must be in the messenger before the board checks it.
	SceneMessenger::instance().m_questTime = getBattleResult(hasWon) - m_keptMinutes;
	InitQuestBoard::checkBattleSceneMessenger();
}

void BattleSceneController::keepWinnings() {
	const Ref<Quest> quest = SceneMessenger::instance().m_quest;
	if (hasEnded() || !quest) return;
	grant(m_battleLootSpawner->takeFitting());
	// The larger value wins, so a result that came out lower than before can't give minutes back
	// to the quest.
	const float minutes = std::max(m_keptMinutes, getBattleResult(false));
	// Takes off just the growth since the last save: with 3 minutes kept and 5 reached, the quest
	// loses 2 and m_keptMinutes becomes 5.
	quest->subTime(minutes - std::exchange(m_keptMinutes, minutes));
}

void BattleSceneController::grant(const std::vector<Reward>& loot) const {
	for (const Reward& reward : loot) {
		RewardManager::giveReward(reward);
		if (!isSummerBeach()) continue;
		auto& events = Player::instance().stats().events;
		// Fractions are cut off for the statistics, so 2.7 adds 2, while the reward above is given
		// in full.
		if (reward.Type == RewardEnum::Gem) events.gemsFromBeach += static_cast<int>(reward.amount);
		if (reward.Type == RewardEnum::Gold) events.goldFromBeach += static_cast<int>(reward.amount);
	}
}

// A thousand small blows don't add up exactly, and no clock would take the last sliver off a boss who has fallen.
float BattleSceneController::getBattleResult(bool hasWon) const {
	// Rounding down and adding one gives more than what is left in either case: 250 and 250.6 both
	// become 251, even if the blows add up to 249.98.
	if (hasWon && m_terms.isBoss) return std::max<float>(m_damage, std::floor(m_terms.questTimeLeft) + 1);
	return m_terms.getBattleResult(m_damage, m_battleTime);
}

// The clock doesn't count for a boss, nor while a lesson holds it.
float BattleSceneController::minutesMissed() const {
	if (m_terms.isBoss || Player::instance().QuestM.m_stopStartedQuests) return 0;
	const double passed = (ZevrinTimeWrapper::Now() - m_arrival).totalMinutes();
	const double fought = (Time::now() - m_arrivalInGame) / 60;
	// With 25 minutes passed and 10.5 spent in the game, 14.5 becomes 14. Rounding down hides
	// small differences between the clocks, and the lower bound covers a system clock that was set
	// back.
	return static_cast<float>(std::floor(std::max(0.0, passed - fought)));
}

void BattleSceneController::ShowResult(bool hasWon) {
	if (hasWon) {
		for (const Ref<BattleCat>& hero : m_party) hero->cheer();
		m_battlePlayerCat->cheer();
	}
	ScreenStack::instance().closeAll();
	// The popup gets a copy with the missed minutes already gone, so that its countdown shows only
	// what the fight won. m_terms stays as it was.
	BattleTerms terms = m_terms;
	terms.questTimeLeft -= minutesMissed();
	const float timeRemoved = m_terms.getTimeRemoved(m_damage);
	lazy<LeaveBattlePopup>()->Show(terms, timeRemoved, hasWon, m_battleLootSpawner->getAcquiredRewards());
}
