/*
 * Turns game events into counts in the current player's statistics. Listeners are attached at
 * three moments: game-wide ones at creation, those on the garrison and the heroes when a player is
 * loaded, and those of the hall until the scene changes. The handlers keep no totals of their own
 * but write straight into the player's statistics.
 */
#include "goals/statistics/PlayerStatsManagerIngame.h"

#include "battle/BattleEnemy.h"
#include "battle/BattleItemsManager.h"
#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "core/rewards/TheRedeemer.h"
#include "core/scenes/SceneChangeEventManager.h"
#include "events/ZevrinEventManager.h"
#include "hall/alchemy/AlchemyStation.h"
#include "hall/alchemy/AlchemyUnlockableFormulas.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/evolve/UpgradeCatPopup.h"
#include "quests/QuestType.h"

LISTED(PlayerStatsManagerIngame)

namespace {
// Fetched on each call, so listeners attached once at creation write to whichever player is
// present when the event comes.
PlayerStats& stats() { return Player::instance().stats(); }
} // namespace

void PlayerStatsManagerIngame::created() {
	Persistent::created();
	Player::bind(this, &PlayerStatsManagerIngame::PlayerLoadedCallback);

	Player::OnStatsRead.add(this, &PlayerStatsManagerIngame::statsRead);
	BattleItemsManager::onBattleItemUsed.add(this, &PlayerStatsManagerIngame::battleItemUsed);
	BattleEnemy::OnEnemyDead.add(this, &PlayerStatsManagerIngame::enemyDied);
	TheRedeemer::OnContractRedeem.add(this, &PlayerStatsManagerIngame::contractRedeemed);
	QuestManager::OnQuestComplete.add(this, &PlayerStatsManagerIngame::questCompleted);
	UpgradeCatPopup::OnCatEvolved.add({this, [](CatSettings::Rank rank) { stats().cats.addEvolve(rank); }});
	DailyQuestManager::onDailyQuestComplete.add(
	    {this, [](const std::string&) { ++stats().misc.dailyMissionsCompleted; }});
}

// The events used here belong to the player's own garrison and heroes, so they can be attached
// only once that player is there.
void PlayerStatsManagerIngame::PlayerLoadedCallback() {
	GarrsionData& garrison = Player::instance().garrison;
	for (auto* changed : {&garrison.OnTicketChanged, &garrison.OnSoulsChanged, &garrison.OnGoldChanged,
	                      &garrison.OnGemsChanged, &garrison.OnUncappedMaterialChanged, &garrison.OnExpGained,
	                      &garrison.OnEventChanged, &garrison.OnUncappedCurrencyRepTokenChange}) {
		// One handler serves all these events, as each passes the kind of currency along with the
		// difference.
		changed->add(this, &PlayerStatsManagerIngame::currencyChanged);
	}
	garrison.OnUpgraded.add({this, [](MissionBase::UpgradeType type) {
		                         // OnUpgraded also reports other kinds of upgrade, which are not
		                         // counted here.
		                         if (type == MissionBase::UpgradeType::CatLevelUp) ++stats().cats.timesLeveledUp;
	                         }});
	CatCollection& cats = Player::instance().cats;
	cats.OnGetCat.add({this, [](const Ref<CatType>& type) { stats().cats.catCollectionChanged(type->grade, 1); }});
	cats.OnCatDismissed.add(this, &PlayerStatsManagerIngame::catDismissed);
}

void PlayerStatsManagerIngame::statsRead() {
	// Waits for the statistics to be read, and starts the check once; later reads find the task
	// already set.
	if (!m_unlockCheck) m_unlockCheck = start(AlchemyUnlockableFormulas::unlockCheck());
}

void PlayerStatsManagerIngame::currencyChanged(RewardEnum kind, int difference) {
	stats().currency.addCurrencyDiff(kind, difference);
}

void PlayerStatsManagerIngame::catDismissed(int id) {
	// The hero is looked up by id, so OnCatDismissed has to fire while the collection can still
	// find it. Its grade then loses the 1 that OnGetCat added.
	const std::string& typeId = Player::instance().cats.getCat(id)->catTypeID;
	stats().cats.catCollectionChanged(CatTypeDatabase::instance().getCatType(typeId)->grade, -1);
}

void PlayerStatsManagerIngame::battleItemUsed(AlchemyCraftables item) { stats().battle.addUsedBattleItem(item); }

void PlayerStatsManagerIngame::enemyDied(EnemyPrefab enemy, const std::string& battleBackground) {
	// The local name hides the function, hence the :: in front of the call.
	PlayerStats& stats = ::stats();
	stats.battle.addDefeatedEnemy(enemy);
	stats.battle.addBattleSceneKill(battleBackground);
	// Whatever the enemy, a defeat counts here as long as this event is the current one.
	if (ZevrinEventManager::isCurrentEvent("Rezaroveze")) ++stats.events.mythicFighting;
}

// One that is no longer in the game counts under no level.
void PlayerStatsManagerIngame::questCompleted(Ref<QuestType> quest) {
	// Levels start at 1 and places at 0, so a quest of level 3 adds to place 2. The level must
	// have a place in the table.
	if (quest) ++stats().misc.questsByLevel.at(quest->level - 1);
}

void PlayerStatsManagerIngame::contractRedeemed(Ref<ShopItem> item, Ref<CatData>) {
	// An item with another id changes none of these counts.
	PlayerStats::BoxOpenStats& boxes = stats().boxOpens;
	if (item->id() == "contract.novice") ++boxes.basicContract;
	if (item->id() == "contract.elite") ++boxes.eliteContract;
	if (item->id() == "contract.hero") ++boxes.heroContract;
}

void PlayerStatsManagerIngame::addGameSceneListeners() {
	// Clears first, so that entering the hall again without a scene change between doesn't attach
	// the listeners twice.
	removeGameSceneListeners();
	SceneChangeEventManager::instance().onSceneChanged.add(this, &PlayerStatsManagerIngame::removeGameSceneListeners);
	AlchemyStation::OnPotionClaimed.add(this, &PlayerStatsManagerIngame::potionClaimed);
	// A used buff goes into the same count as a used battle item.
	RewardManager::OnBuffUsed.add(this, &PlayerStatsManagerIngame::battleItemUsed);
}

// Mirrors addGameSceneListeners; a listener added there needs its removal here, or it outlives the
// hall. This also runs from onSceneChanged itself and takes its own listener off while that event
// is being sent.
void PlayerStatsManagerIngame::removeGameSceneListeners() {
	SceneChangeEventManager::instance().onSceneChanged.remove(this,
	                                                          &PlayerStatsManagerIngame::removeGameSceneListeners);
	AlchemyStation::OnPotionClaimed.remove(this, &PlayerStatsManagerIngame::potionClaimed);
	RewardManager::OnBuffUsed.remove(this, &PlayerStatsManagerIngame::battleItemUsed);
}

// Heroes, outfits and pets are counted one by one, all else by its kind.
void PlayerStatsManagerIngame::potionClaimed(const AlchemyFormula& formula) {
	const AlchemyCraftables kind = formula.m_newCraftableType;
	const bool isNamed =
	    kind == AlchemyCraftables::Cat || kind == AlchemyCraftables::CatOutfit || kind == AlchemyCraftables::Pet;
	PlayerStats::CraftingStats& crafting = stats().crafting;
	// A pet is counted under the formula's m_catType, while a kind outside those three goes by its
	// enum text, so all its formulas share one count.
	crafting.addCraftedFormula(isNamed ? formula.m_catType : enumText(kind));
	crafting.addCraftedCategory(formula.m_craftableTab);
}
