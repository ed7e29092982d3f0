/*
 * Keeps a diary of the player's progress, one page for each call of add, in a JSON file that is
 * read whole and written whole. A page holds a snapshot of the shared Player and the news, which
 * is what no earlier entry of this diary has named. What was gained is kept as running totals, so
 * that the difference between two pages shows what came in between, even if it has been spent.
 */
#include "tests/play/year/Diary.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/Player.h"
#include "engine/base/Files.h"
#include "events/ZevrinEventManager.h"
#include "shop/cards/GemMonthlyCardManager.h"
#include "shop/cards/TokenMonthlyCardManager.h"
#include "tests/play/year/Wishes.h"

#include <fstream>

namespace {
// What a player would tell a friend about, by the window in which it is found.
const std::map<std::string_view, const char*> features{
    {"QuestBoard", "quests"},
    {"Shop", "shop"},
    {"Roster", "roster"},
    {"UpgradeCatPopup", "ranks"},
    {"AlchemyStation", "alchemists"},
    {"MaterialConverter", "market"},
    {"MissionsMenu", "missions"},
    {"DailyEventsMenu", "daily goals"},
    {"DailyRoulette", "daily box"},
    {"CalendarPopup", "calendar"},
    {"FreeTimedOfferPopup", "gifts for time"},
    {"BattleHud", "battles"},
    {"Table", "minigames"},
    {"Editor", "wardrobe"},
    {"GuildItemInventory", "boosts"},
    {"AlchemyCatSelectPopup", "eggs"},
    {"AlchemyGuildLeaderBox", "pets"},
    {"ReputationMenu", "guilds"},
    {"WhiskersChest", "guild chests"},
    {"HonorMenu", "honor"},
    {"EventChecklistPopup", "a season"},
    {"EventShopPanel", "the fair"},
    {"ButterflyCatPopup", "butterfly's visitor"},
    {"CatSelect_Popup", "trade-ups"},
};

// What the avatar wears that no level brings: bought, sewn, won or given, by its design.
std::set<std::string> treasures() {
	// Pieces count by the part of their ID before the underscore, so "cape_red" and "cape_blue"
	// would be one treasure.
	const PlayerCatSpriteDatabase& wardrobe = PlayerCatSpriteDatabase::instance();
	std::set<std::string> designs;
	for (const auto* parts : {&wardrobe.outfitGears, &wardrobe.weapons, &wardrobe.itemGears}) {
		for (const PlayerCatPart& part : *parts) {
			const bool isCommon = part.unlockType == PlayerCatPart::UnlockType::LevelUp ||
			                      part.unlockType == PlayerCatPart::UnlockType::Cat;
			if (!isCommon && part.isOwned()) designs.insert(part.stringID.substr(0, part.stringID.find('_')));
		}
	}
	return designs;
}

int experienceTo(int heroLevel) {
	int experience = 0;
	// Adds up the steps below the level: level 3 costs those of levels 1 and 2, and level 1 costs
	// nothing.
	for (int level = 1; level < heroLevel; ++level) experience += CatSettings::instance().expForNextLevel(level);
	return experience;
}

template<class Manager> void addDaysToCome(std::map<std::string, int>& gains) {
	// Days count from zero, so the number claimed is also the first day still to come. A card
	// claimed to its end adds nothing.
	for (int day = Manager::card().daysClaimed(); day < MonthlyCard::length; ++day) {
		const Reward share = Manager::rewardOfDay(day);
		gains[enumText(share.Type)] += static_cast<int>(share.amount);
	}
}

// With what lies ready, or will come of what was bought.
std::map<std::string, int> gains() {
	Player& player = Player::instance();
	PlayerStats& stats = player.checkStats();
	std::map<std::string, int> gains;
	// These loops assign, so they have to run before the additions below, which would otherwise be
	// overwritten.
	for (const auto& [kind, flow] : stats.currency.currencyInfo) gains[enumText(kind)] = flow.gain;
	for (const auto& [grade, flow] : stats.cats.collectedInfo) gains[joined(grade, " heroes")] = flow.collected;
	int& experience = gains["heroes' experience"];
	for (const Ref<CatData>& hero : player.cats.getAllCats()) experience += experienceTo(hero->Level());
	// A booster counts as the experience that takes one hero from level 1 to the highest.
	experience += player.garrison.LevelBooster() * experienceTo(CatSettings::instance().maxLevel);
	gains["clothes"] = static_cast<int>(treasures().size());
	gains["WhiskersToken"] += player.garrison.BoughtWhiskersTokens();
	gains["MightyToken"] += player.garrison.BoughtMightyTokens();
	gains["ZenToken"] += player.garrison.BoughtZenTokens();
	// The days still to come are counted at once, so a card shows its full worth on the day it is
	// bought.
	addDaysToCome<GemMonthlyCardManager>(gains);
	addDaysToCome<TokenMonthlyCardManager>(gains);
	return gains;
}

std::filesystem::path fileIn(const std::filesystem::path& folder) { return folder / "diary.json"; }
} // namespace

DiaryPage DiaryPage::now() {
	Player& player = Player::instance();
	DiaryPage page;
	page.level = player.garrison.Level();
	std::vector<int> levels;
	for (const Ref<CatData>& hero : player.cats.getAllCats()) levels.push_back(hero->Level());
	std::ranges::sort(levels, std::greater());
	page.heroes = static_cast<int>(levels.size());
	// The third best hero's level, which tells how strong a party of three can be: 9, 7, 4 and 2
	// give 4. With fewer than three heroes it is 0.
	page.partyLevel = levels.size() < 3 ? 0 : levels[2];
	page.chapters = player.QuestM.m_currentStoryIndex - 1;
	page.isStoryTold = !player.QuestM.getCurrentStoryQuest();
	page.goals = Wishes::dearestGoals();
	for (const auto& [name, value] : enumNames(RewardEnum{}).all()) {
		const auto kind = static_cast<RewardEnum>(value);
		// Kinds that the garrison keeps no count of are left out of the page.
		if (!GarrsionData::counts(kind)) continue;
		page.owned[kind] = player.garrison.amount(kind);
	}
	page.gained = gains();
	if (const auto* event = ZevrinEventManager::GetCurrentEvent()) page.season = event->name();
	page.seasonPrices = Wishes::goodsOfSeason();
	return page;
}

Diary Diary::read(const std::filesystem::path& folder) {
	Diary diary;
	// Without a file the diary starts empty.
	if (const auto text = Files::read(fileIn(folder))) {
		JsonReader reader(*text);
		readValue(reader, diary);
	}
	return diary;
}

void Diary::write(const std::filesystem::path& folder) const {
	JsonWriter writer;
	writeValue(writer, *this);
	std::ofstream(fileIn(folder)) << writer.text();
}

void Diary::add(const std::set<std::string>& windows) {
	Player& player = Player::instance();
	DiaryPage page = DiaryPage::now();
	// A fresh page knows no bargains, and those on the last page are what the player is saving
	// for. Without the copy that aim would be forgotten at the next sitting.
	if (!m_pages.empty()) page.bargains = m_pages.back().bargains;
	for (const std::string& window : windows) {
		// Windows that aren't in the table are no news.
		if (const auto feature = features.find(window); feature != features.end()) meet(page.news, feature->second);
	}
	for (const Ref<CatData>& hero : player.cats.getAllCats()) {
		const std::string name = hero->catTypeID.substr(0, hero->catTypeID.find('_'));
		meet(page.news, name);
		// The rank has a name of its own, since the hero's plain name is known by then and would
		// bring no news.
		if (hero->Evolution() == CatSettings::Rank::Epic) meet(page.news, name + " 5");
	}
	for (const std::string& design : treasures()) meet(page.news, design);
	const GarrsionData& garrison = player.garrison;
	const std::pair<const char*, int> buildings[] = {{"fortress ", garrison.SleepHallLevel()},
	                                                 {"board ", garrison.QuestBoardLevel()},
	                                                 {"sawmill ", garrison.WoodLevel()},
	                                                 {"forge ", garrison.MetalLevel()},
	                                                 {"loom ", garrison.ClothLevel()}};
	for (const auto& [building, level] : buildings) {
		// Level 0 is what everybody starts with and stays unmentioned; level 1 is told as
		// "fortress 2". If a building rose twice since the last page, only the higher level is
		// named.
		if (level > 0) meet(page.news, joined(building, level + 1));
	}
	if (page.chapters > 0) meet(page.news, joined("chapter ", page.chapters));
	m_pages.push_back(std::move(page));
}

void Diary::meet(std::vector<std::string>& news, const std::string& thing) {
	// The insertion fails for a known thing, so one step both asks and remembers. This also keeps
	// doubles out of the same page, such as two heroes of one name.
	if (m_known.insert(thing).second) news.push_back(thing);
}
