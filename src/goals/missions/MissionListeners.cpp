/*
 * Turns events of the game into progress of missions. The listeners are attached in two groups,
 * those of listenToGame and those of listenToHall, which last for a visit to the hall. Most
 * listeners hand count a mission type and a condition, and count raises the running missions that
 * meet it. Missions that depend on a level or rank go through refreshLevels to initMissionValues
 * instead.
 */
#include "avatar/editor/CustomizePlayerCat.h"
#include "battle/BattleEnemy.h"
#include "battle/BattleItemsManager.h"
#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "core/scenes/SceneChangeEventManager.h"
#include "goals/calendar/Calendarte.h"
#include "goals/missions/MissionManagerIngame.h"
#include "hall/alchemy/AlchemyStation.h"
#include "hall/market/MaterialConverter.h"
#include "heroes/definitions/CatType.h"
#include "heroes/evolve/UpgradeCatPopup.h"
#include "minigames/matchthree/MatchThreeGameManager.h"
#include "minigames/memory/MemoryGameManager.h"
#include "quests/StoryQuestType.h"

namespace {
using Controller = MissionManagerIngame;
using Upgrade = MissionBase::UpgradeType;

// What a mission leaves unsaid, it takes any of.
template<class Kind> bool asksFor(const Kind& wanted, const Kind& happened) {
	// Kind{} is the unsaid value: NONE for a quest type, the empty string for a text. A mission
	// with quest type NONE thus accepts a Story quest, while one with Event doesn't.
	return wanted == Kind{} || wanted == happened;
}

// A quest that is neither a story nor an event quest counts as Normal.
MissionBase::QuestType kindOf(Ref<QuestType> quest) {
	if (quest.as<StoryQuestType>()) return MissionBase::QuestType::Story;
	return quest.as<EventStoryQuestType>() ? MissionBase::QuestType::Event : MissionBase::QuestType::Normal;
}

// Rests on the order of EnemyPrefab: what stands before Bear_Brown is a boar, and from there
// through Bear_Panda_Armor it is a bear. Whatever follows gives NONE, which satisfies only
// missions that name no enemy. A new prefab's place in the enum therefore decides what it counts
// as.
MissionBase::EnemyType kindOf(EnemyPrefab enemy) {
	if (enemy < EnemyPrefab::Bear_Brown) return MissionBase::EnemyType::Boars;
	return enemy <= EnemyPrefab::Bear_Panda_Armor ? MissionBase::EnemyType::Bears : MissionBase::EnemyType::NONE;
}

MissionBase::CatType kindOf(CatSettings::Grade grade) {
	if (grade == CatSettings::Grade::Common) return MissionBase::CatType::Common;
	return grade == CatSettings::Grade::Rare ? MissionBase::CatType::Rare : MissionBase::CatType::Mythic;
}
} // namespace

// However often it is asked to, the controller listens once.
template<class Source, class Listener>
void MissionManagerIngame::listen(bool listens, Source& source, Listener listener) {
	// The removal has to come first. A listener that was added twice would count one event twice.
	source.remove(this, listener);
	if (listens) source.add(this, listener);
}

void MissionManagerIngame::listenToGame(bool listens) {
	Player& player = Player::instance();
	GarrsionData& garrison = player.garrison;
	// The braced list needs pointers of one type, so an event can join it only if its type is the
	// same as that of the others. Events that report something else get a line of their own below.
	for (auto* changed : {&garrison.OnTicketChanged, &garrison.OnSoulsChanged, &garrison.OnGoldChanged,
	                      &garrison.OnGemsChanged, &garrison.OnUncappedMaterialChanged, &garrison.OnExpGained,
	                      &garrison.OnEventChanged, &garrison.OnUncappedCurrencyRepTokenChange}) {
		listen(listens, *changed, &Controller::onCurrencyEventListener);
	}
	listen(listens, garrison.OnLevelUp, &Controller::onGarrisonLevelupEventListener);
	listen(listens, garrison.OnUpgraded, &Controller::onUpgradeEventListener);
	listen(listens, garrison.OnUpgradedFarming, &Controller::onUpgradeFarmingEventListener);
	listen(listens, garrison.OnRepLevelUp, &Controller::OnRepLevelUpListener);
	listen(listens, player.cats.OnGetCat, &Controller::onGetCatListener);
	listen(listens, QuestManager::OnQuestComplete, &Controller::onQuestListener);
	listen(listens, MemoryGameManager::OnMemoryOver, &Controller::ActionDoneListener);
	listen(listens, MatchThreeGameManager::OnMatchThreeOver, &Controller::ActionDoneListener);
	listen(listens, CustomizePlayerCat::OnCustomizeCat, &Controller::ActionDoneListener);
	listen(listens, UpgradeCatPopup::OnCatEvolved, &Controller::OnCatEvolveListener);
	listen(listens, BattleItemsManager::onBattleItemUsed, &Controller::onBattleItemUsedListener);
	listen(listens, BattleEnemy::OnEnemyDead, &Controller::enemyDeadListener);
	listen(listens, DailyQuestManager::onDailyQuestComplete, &Controller::ActionDoneListener);
}

void MissionManagerIngame::addGameSceneListeners() { listenToHall(true); }

// The normal controller as well as the tutorial's, since the tutorial may end during this visit.
void MissionManagerIngame::addHallListenersOfAll() {
	for (const Ref<Controller>& controller : {_instance, _tutorialInstance, _specialInstance}) {
		if (controller) controller->addGameSceneListeners();
	}
}

void MissionManagerIngame::listenToHall(bool listens) {
	// Ties the end of the visit to the change of scene, which calls removeGameSceneListeners.
	listen(listens, SceneChangeEventManager::instance().onSceneChanged, &Controller::removeGameSceneListeners);
	listen(listens, AlchemyStation::OnPotionClaimed, &Controller::onAlchemyClaimedListener);
	listen(listens, Calendarte::onCalendarCollected, &Controller::ActionDoneListener);
	listen(listens, MaterialConverter::OnExchangeCompleted, &Controller::ActionDoneListener);
	listen(listens, RewardManager::OnBuffUsed, &Controller::onBuffUsedListener);
}

// The loop runs over copies of the definitions, so a callback that removes a finished mission
// can't disturb it. Copies for repeating missions carry the ID of the running mission, so the
// progress reaches the right one. Without a manager the event is dropped.
void MissionManagerIngame::count(MissionType kind, const Qualifies& qualifies, int amount) {
	if (!manager) return;
	for (const MissionBase& mission : manager->getMissionResourcesWithType(kind)) {
		if (qualifies(mission))
			manager->updateMission(mission.m_id, amount, {this, &Controller::MissionCompleteCallback});
	}
}

void MissionManagerIngame::countUpgrade(Upgrade type) {
	// Missions with an extra text, such as "specific_cat_level", are left out, because a further
	// level up of some hero is not what they count.
	count(MissionType::Upgrade,
	      [=](const MissionBase& mission) { return mission.m_UpgradeType == type && mission.m_ExtraStr.empty(); });
}

// The extra text must match exactly. An empty one picks the missions without such a text, not all
// of them.
void MissionManagerIngame::refreshLevels(Upgrade type, std::string_view extra) {
	for (const MissionBase& mission : manager->getMissionResourcesWithType(MissionType::Upgrade)) {
		if (mission.m_UpgradeType == type && mission.m_ExtraStr == extra) initMissionValues(mission);
	}
}

void MissionManagerIngame::onCurrencyEventListener(RewardEnum rew, int diffAmount) {
	if (diffAmount == 0) return;
	// The sign picks the missions and the amount is counted without it. A change of -50 adds 50 to
	// missions marked "currency_spend", and one of +50 adds 50 to those with no extra text.
	const std::string_view way = diffAmount < 0 ? MissionBase::CurrencyStrings::CurrencySpend : "";
	const auto qualifies = [=](const MissionBase& mission) {
		return mission.m_CurrencyMissionRewardType == rew && mission.m_ExtraStr == way;
	};
	count(MissionType::Currency, qualifies, std::abs(diffAmount));
}

void MissionManagerIngame::onQuestListener(Ref<QuestType> quest) {
	if (!manager) return;
	count(MissionType::Quest, [&](const MissionBase& mission) { return asksFor(mission.m_QuestType, kindOf(quest)); });
	// Once the story is told, a mission that waits for more of its chapters is done.
	for (const MissionBase& mission : manager->getMissionResourcesWithType(MissionType::Quest)) {
		// The list is fetched anew after count, whose callbacks may have changed it. Missions that
		// are already complete are left as they are.
		if (!manager->isMissionComplete(mission.m_id)) initMissionValues(mission);
	}
}

void MissionManagerIngame::onUpgradeEventListener(Upgrade type) {
	countUpgrade(type);
	// Plain level up missions were raised by the line above. Those for a specific hero are set
	// anew here, so the two groups don't overlap.
	if (type == Upgrade::CatLevelUp) refreshLevels(type, MissionBase::UpgradeStrings::SpecificCatLevel);
}

void MissionManagerIngame::onGarrisonLevelupEventListener() {
	Log::info("MissionManagerIngame Level up");
	countUpgrade(Upgrade::GarrisonLevelUp);
}

void MissionManagerIngame::onUpgradeFarmingEventListener(RewardEnum rew) {
	Log::info("MissionManagerIngame FARMING");
	if (rew == RewardEnum::Metal) countUpgrade(Upgrade::MetalStation);
	if (rew == RewardEnum::Wood) countUpgrade(Upgrade::WoodStation);
	if (rew == RewardEnum::Cloth) countUpgrade(Upgrade::ClothStation);
}

// Guild missions have no extra text, so countUpgrade would match them too. They go through
// refreshLevels alone, or one level up would be applied twice.
void MissionManagerIngame::OnRepLevelUpListener(Guild guild) {
	if (guild == Guild::Whiskers) refreshLevels(Upgrade::WhiskersLevelUp, "");
	if (guild == Guild::Mighty) refreshLevels(Upgrade::MightyLevelUp, "");
	if (guild == Guild::Zen) refreshLevels(Upgrade::ZenLevelUp, "");
}

void MissionManagerIngame::OnCatEvolveListener() {
	countUpgrade(Upgrade::EvolveCat);
	// Works like the level ups of heroes: plain evolve missions count the event, while those
	// marked "specific_evolve_rank" are set anew.
	refreshLevels(Upgrade::EvolveCat, MissionBase::UpgradeStrings::SpecificEvolveRank);
}

void MissionManagerIngame::onGetCatListener(Ref<CatType> ct) {
	// There is no "any" here. A mission whose m_CatType is NONE matches no hero, since kindOf
	// gives Common, Rare or Mythic for every grade.
	count(MissionType::Cat, [&](const MissionBase& mission) { return mission.m_CatType == kindOf(ct->grade); });
}

void MissionManagerIngame::onAlchemyClaimedListener(const AlchemyFormula& craft) {
	count(MissionType::Alchemy, [&](const MissionBase& mission) {
		// The extra text matters for eggs alone, where it names the hero inside. An egg mission
		// without a text takes any egg, and for other crafts the text is ignored.
		const bool isEgg = craft.m_newCraftableType == AlchemyCraftables::Cat;
		return asksFor(mission.m_AlchemyType, craft.m_newCraftableType) &&
		       (!isEgg || asksFor(mission.m_ExtraStr, craft.m_catType));
	});
}

void MissionManagerIngame::onBattleItemUsedListener(AlchemyCraftables craftableType) {
	count(MissionType::BattleItem,
	      [=](const MissionBase& mission) { return asksFor(mission.m_AlchemyType, craftableType); });
}

void MissionManagerIngame::onBuffUsedListener(AlchemyCraftables craftableType) {
	count(MissionType::Buff, [=](const MissionBase& mission) { return asksFor(mission.m_AlchemyType, craftableType); });
}

void MissionManagerIngame::enemyDeadListener(EnemyPrefab id, const std::string&) {
	Log::info("MissionManagerIngame DeadEnemy ", id);
	count(MissionType::Enemy, [=](const MissionBase& mission) { return asksFor(mission.m_EnemyType, kindOf(id)); });
}

void MissionManagerIngame::ActionDoneListener(const std::string& actionStr) {
	// Compared exactly rather than with asksFor, as the rule for authored missions demands a known
	// action text. Minigames, daily quests, the calendar, the exchange and the avatar's editor all
	// arrive here, so the text they send must equal one in ActionStrings.
	count(MissionType::Action, [&](const MissionBase& mission) { return mission.m_ExtraStr == actionStr; });
}
