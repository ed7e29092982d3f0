/*
 * Builds three saved games and resumes them. Each builder loads a small JSON document into the one
 * shared Player, graduates it, changes it through the game's own methods where needed, and returns
 * the resulting save with its day. A builder replaces whatever player was loaded and leaves the
 * clock at its own day, so saves are made first, and goOnWith then loads the one to be played.
 */
#include "bench/Players.h"

#include "battle/heroes/BattleUltimateSettings.h"
#include "bench/Frames.h"
#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/base/Clock.h"
#include "events/ZevrinEventManager.h"
#include "hall/alchemy/AlchemySettings.h"
#include "heroes/CatTypeDatabase.h"
#include "quests/QuestSettings.h"
#include "quests/QuestType.h"
#include "quests/QuestTypeDatabase.h"
#include "quests/party/QuestPlan.h"
#include "quests/tasks/Quest.h"
#include "shop/ShopItem.h"
#include "tools/Graduate.h"

namespace {
const DateTime quietDay(2028, 3, 1, 12), summerDay(2028, 7, 20, 12);

constexpr int heroesAbout = 10; // as many as the yard holds

template<NamedEnum E, class Use> void forEach(Use use) {
	for (const auto& [name, value] : enumNames(E{}).all()) use(static_cast<E>(value));
}

void fillTreasury(GarrsionData& garrison) {
	garrison.overwriteLevel(180);
	// A level is an index into its table, so a table of ten entries gives 9.
	const auto last = [](const auto& table) { return static_cast<int>(table.size()) - 1; };
	const GarrisonSettings& settings = GarrisonSettings::instance();
	garrison.setSleepHallLevel(last(settings.sleepHallCapacity));
	garrison.setQuestBoardLevel(last(QuestSettings::instance().MaxQuestAmount));
	garrison.setMetalLevel(last(settings.m_CommonFull));
	garrison.setWoodLevel(last(settings.m_CommonFull));
	garrison.setClothLevel(last(settings.m_CommonFull));
	garrison.setFortress_Limit(GarrsionData::_maxFortressLimit);
	forEach<RewardEnum>([&](RewardEnum kind) {
		if (GarrsionData::counts(kind)) garrison.setAmount(kind, 1'000'000);
	});
}

// Heroes that came one by one would tell the whole game of it.
std::string roster(int first, int last) {
	const std::vector<std::string>& kinds = CatTypeDatabase::instance().catNameData().m_typeIds;
	std::string heroes, collected;
	// Every kind is recorded as collected, whether or not a hero of it is made below.
	for (const std::string& kind : kinds) collected += joined(collected.empty() ? "" : ",", '"', kind, "\":3");
	for (int id = first; id <= last; ++id) {
		// Kind and name depend on the id alone, so equal ids give equal heroes in different
		// rosters, which youngGarrison relies on. If there were 40 kinds, id 83 would get
		// kinds[3].
		heroes += joined(id == first ? "" : ",", R"({"id":)", id, R"(,"catTypeID":")", kinds[id % kinds.size()],
		                 R"(","name":"Žofie )", id, R"(","_level":50})");
	}
	return joined(R"({"cats":{"catCollection":[)", heroes, R"(],"collectedTypes":{)", collected, "}}}");
}

void recallYear(Player& player) {
	GarrsionData& garrison = player.garrison;
	for (const Ref<ShopItem>& item : Assets::all<ShopItem>()) {
		if (item->isRemembered()) garrison.addBoughtItem(item->id());
	}
	for (const GarrisonSettings::BoxOutfit& outfit : GarrisonSettings::instance().m_boxOutfits)
		garrison.addUnlockedBoxOutfit(outfit.id);
	for (const ZevrinEventManager::CurrentEvent& event : ZevrinEventManager::getSettings().m_events)
		garrison.addCompletedStory(event.name());
	player.QuestM.SetStoryIndex(QuestTypeDatabase::getStoryQuestCount() + 1);
	player.QuestM.m_maxPreferredQuestLevel = 10;

	PlayerStats& stats = player.checkStats();
	for (const AlchemyFormula& formula : AlchemySettings::instance().m_formulas) {
		// Formulas are kept both in the garrison and in the statistics, so each is entered twice.
		garrison.addCraftedFormula(formula.m_name);
		stats.crafting.addCraftedFormula(formula.m_name);
	}
	forEach<RewardEnum>([&](RewardEnum kind) { stats.currency.getInfo(kind) = {123'456, 65'432}; });
	forEach<EnemyPrefab>([&](EnemyPrefab enemy) { stats.battle.addDefeatedEnemy(enemy); });
	forEach<AlchemyCraftables>([&](AlchemyCraftables item) { stats.battle.addUsedBattleItem(item); });
	forEach<QuestType::BattleBackground>([&](QuestType::BattleBackground place) {
		stats.battle.addBattleSceneEntry(enumText(place));
		stats.battle.addBattleSceneKill(enumText(place));
	});
	for (const BattleUltimateSettings::UltiVariants& ultimate : BattleUltimateSettings::instance().m_ultimatePrefabs)
		stats.battle.battleUltimatesUsed[ultimate.UltimateName] = 123;
}

// As many as the board and the heroes at home allow.
void sendParties(Player& player) {
	player.QuestM.prepareBoard();
	const Ref<QuestBoardInfo> board = player.QuestM.getQuestBoardInfo();
	board->createNewQuests(board->getNewQuestAmount());
	std::vector<Ref<CatData>> atHome = player.cats.getActiveCats();
	for (const Ref<QuestSlot>& slot : board->getQuestSlots(QuestState::Available)) {
		const auto seats = static_cast<std::size_t>(slot->type()->slots);
		// A party that can't be filled is passed over, but a smaller one may still go: with two
		// heroes left, three seats are skipped and two are filled.
		if (seats > atHome.size()) continue;
		QuestPlan plan(*slot);
		// A hero leaves the list once seated, so none is placed in two parties.
		for (std::size_t seat = 0; seat < seats; ++seat, atHome.pop_back())
			plan.place(static_cast<int>(seat), atHome.back());
		plan.start();
	}
}

void beginAnew(DateTime day, const std::string& document) {
	// Set before loading, so that whatever loading and graduating read from the clock is of that
	// day.
	Clock::set(day);
	Player::Load(document);
	graduate(Player::instance());
}
} // namespace

SavedGarrison newGarrison() {
	beginAnew(quietDay, "{}");
	return {Player::instance().getSave(), quietDay};
}

SavedGarrison lateGarrison() {
	beginAnew(summerDay, roster(0, GarrsionData::_maxFortressLimit - 1));
	Player& player = Player::instance();
	fillTreasury(player.garrison);
	// Ids run from 0 without gaps, so the first ones can be named directly. The capacity is read
	// after fillTreasury has set the levels, and sendParties later draws on these active heroes.
	for (int id = 0; id < player.garrison.CatCapacity(); ++id) player.cats.setToActive(id);
	recallYear(player);
	sendParties(player);
	return {player.getSave(), summerDay};
}

SavedGarrison youngGarrison() {
	// Called for the player it leaves loaded, whose capacity is read next; the save it returns is
	// dropped.
	lateGarrison();
	// The late game makes the ids below this active, so its stored heroes begin here. With a
	// capacity of 30, ids 30 to 39 would be taken.
	const int firstAtHome = Player::instance().garrison.CatCapacity();
	beginAnew(summerDay, roster(firstAtHome, firstAtHome + heroesAbout - 1));
	Player& player = Player::instance();
	fillTreasury(player.garrison);
	for (const int id : player.cats.getAllCatsIDs()) player.cats.setToActive(id);
	return {player.getSave(), summerDay};
}

void goOnWith(Application& game, const SavedGarrison& garrison) {
	Clock::set(garrison.day);
	Player::Load(garrison.document);
	Player::instance().m_shownStartPopups = true;
	settleIn(game, "Game");
}
