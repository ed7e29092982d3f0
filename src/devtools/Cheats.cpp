/*
 * Builds the lists behind the developer tools: number entries that read and write one value of the
 * player, and cheats made of a name, a label and an action. Building a list changes nothing; the
 * actions fetch the live Player when they run. Saving and telling are left to whoever runs them.
 * The cheats for first popups and login rewards end in greetAnew(), which loads the Game scene, so
 * what they reset has to be written before that call.
 */
#include "devtools/Cheats.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/RewardManager.h"
#include "core/settings/AtLevel.h"
#include "core/settings/GarrisonSettings.h"
#include "devtools/PlayerNumbers.h"
#include "engine/assets/Template.h"
#include "engine/base/Random.h"
#include "frame/display/SpriteManager.h"
#include "goals/daily/OwlCourierPopUp.h"
#include "hall/screen/GarrisonLevelUp.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/armory/Armory.h"
#include "quests/QuestType.h"
#include "quests/QuestTypeDatabase.h"
#include "services/store/Purse.h"
#include "shop/ShopItem.h"

namespace {
Player& player() { return Player::instance(); }
GarrsionData& garrison() { return player().garrison; }
DateTime now() { return ZevrinTimeWrapper::Now(); }

// Numbers.

NumberEntry amountOf(RewardEnum kind) {
	// Takes any amount and reports success, since no range is checked here. The kind is captured
	// by value because the entry outlives this call.
	const auto write = [kind](int amount) {
		garrison().setAmount(kind, amount);
		return true;
	};
	const std::string name = enumText(kind);
	return {name, [kind] { return garrison().amount(kind); }, write, {SpriteManager::instance().getReward(name)}};
}

NumberEntry levelOf(const PlayerNumbers::Building& building, const char* levels) {
	// Keeps a reference to the building and the bare pointer to the word, so both must outlive the
	// entry.
	const auto write = [&building, levels](int level) {
		// With a maxLevel of 5, the levels 0 and 6 are logged and refused, and the building stays
		// as it was.
		const bool exists = level >= 1 && level <= building.maxLevel;
		exists ? building.setLevel(level)
		       : Log::info("INCORRECT LEVEL. ", levels, " levels are between 1-", building.maxLevel);
		return exists;
	};
	return {building.name, [&building] { return building.level(); }, write};
}

// Gifts.

void addToEach(std::initializer_list<RewardEnum> kinds, int least, int most) {
	// The + 1 lets most itself be drawn, so 2 and 2 give exactly two. Each kind draws a number of
	// its own.
	for (const RewardEnum kind : kinds) garrison().add(kind, Random::shared().range(least, most + 1));
}

void AddExp() {
	// Whole division, so a need of 330 gives 33. The level is held at 39 for the lookup, beyond
	// which the gift stops growing.
	const int tenth = atLevel(GarrisonSettings::instance().expRequiredPerLevel, std::min(garrison().Level(), 39)) / 10;
	garrison().setExp(garrison().Exp() + tenth);
	// Heroes get the garrison's tenth, not a tenth of what their own level needs.
	for (const Ref<CatData>& hero : player().cats.getAllCats()) hero->setExp(hero->Exp() + tenth);
}

void GivePotions() {
	using enum AlchemyCraftables;
	for (const auto item : {CatSpeed_Battle_Potion, AutoTap_Battle, InstantDamage_Battle})
		ZevUtil::setCraftable(item, 1);
}

void GiveAllRewads() {
	for (const auto& [name, value] : enumNames(RewardEnum{}).all()) {
		// Caught inside the loop, so that a kind which can't be given is logged and the kinds
		// after it still get their turn.
		try {
			RewardManager::giveReward({100, static_cast<RewardEnum>(value)});
		} catch (const std::exception& error) {
			Log::info(name, " can't be given: ", error.what());
		}
	}
}

void AddCatOfRank() {
	const Ref<CatType> type = CatTypeDatabase::instance().getRandomByGrade(CatSettings::Grade::Common);
	if (type) player().cats.GenerateNewCat(type->typeId);
}

void GiveEveryCatFullyEvolved() {
	// Takes the same way as a typed hero, so each success also raises the fortress limit by one. A
	// failure is passed over.
	for (const std::string& hero : CatTypeDatabase::instance().getBaseTypes()) Cheats::getCat(hero + "_epic 10");
}

void levelUp() {
	// Written first, so that DebugLevelUp() already meets the new level.
	garrison().overwriteLevel(garrison().Level() + 1);
	GarrisonLevelUp::DebugLevelUp();
}

void AddQuest() {
	const Ref<QuestBoardInfo> board = player().QuestM.getQuestBoardInfo();
	// Does nothing while the board wants no new quests.
	if (board->getNewQuestAmount() > 0) board->createNewQuests(1);
}

void addReferredToken() {
	// Both are raised, since the tokens and the total are kept apart and can be reset apart.
	++player().m_referredUserTokens;
	++player().m_referredUserTotal;
}

// Timers.

void greetAnew() {
	// Cleared before the load, so that the new scene finds the popups not yet shown.
	player().m_shownStartPopups = false;
	ZevUtil::LoadScene("Game");
}

void nextdaycalendar() {
	player().m_calendarStartTime = now().addDays(-3);
	greetAnew();
}

void resetPurchaseAdPopupTime() {
	player().m_lastPurchaseAdShown = DateTime::min();
	greetAnew();
}

void resetAllStartupPopups() {
	player().m_calendarStartTime = now().addDays(-3);
	player().m_lastButterflyStringId.clear();
	// Must stay last: it resets the offer's time and then loads the scene, which should meet the
	// values set above.
	resetPurchaseAdPopupTime();
}

void resetFreeLoginReward() {
	player().m_freeLoginRewardStartTime = now().addDays(-5);
	player().m_hasClaimedFreeLoginReward = false;
	resetPurchaseAdPopupTime();
}

void removeBuff() {
	BuffManager& buffs = player().m_buffManager;
	// Ends one buff per press at most, and none if no such buff is available.
	if (const Ref<ActiveBuff> buff = buffs.getAvailableBuff("DoubleGoldDoubleExp")) buffs.removeBuff(*buff);
}

// Leaves the remaining VIP days alone; the cheat resetVIPStatus is for those.
void resetVIPLevel() {
	player().vipManager.setLevel(0);
	player().vipManager.setTokens(0);
}

// Tools.

void testOwlCourierRewards() {
	// Asks the menu's template directly, so the menu needn't be open.
	const auto owl = Assets::find<Template>("DailyEventsMenu")->object()->findBelow<OwlCourierPopUp>();
	// Both ends count, which makes 366 lines, the oldest day first and today last.
	for (int daysAgo = 365; daysAgo >= 0; --daysAgo) {
		const DateTime day = now().addDays(-daysAgo);
		const Reward gift = owl->GetRewardOn(day);
		Log::info(day.day(), "-", day.month(), "-", day.year(), ": ", enumText(gift.Type), ":", gift.amount);
	}
}

void gotoOutfitScene() {
	const std::vector<Ref<CatData>> heroes = player().cats.getAllCats();
	// The armory needs a hero to show, so without any the button does nothing.
	if (!heroes.empty()) lazy<Armory>()->Show(heroes.front());
}

void ClearPlayer() {
	// Comes before the load, so that the hall is built for the cleared player.
	Player::Clear();
	ZevUtil::LoadScene("Game");
}
} // namespace

bool Cheats::getCat(const std::string& typed) {
	const std::string typeId = CatType::withRank(typed);
	// Only the part before the first blank is looked up: "hero_epic 10" is checked as "hero_epic".
	// Without a blank, find gives npos and substr takes the whole text.
	if (!CatTypeDatabase::instance().knows(typeId.substr(0, typeId.find(' ')))) return false;
	if (!player().cats.GenerateNewCat(typeId)) return false;
	// Makes room for the newcomer, and only once it exists, so a failed try leaves the limit
	// unchanged.
	garrison().setFortress_Limit(garrison().Fortress_Limit() + 1);
	return true;
}

bool Cheats::getQuest(const std::string& id) {
	const Ref<QuestType> quest = QuestTypeDatabase::getQuestWithID(id);
	// Goes straight onto the board, without asking for getNewQuestAmount() as AddQuest() does.
	if (quest) player().QuestM.getQuestBoardInfo()->add(*quest);
	return bool(quest);
}

std::vector<NumberEntry> Cheats::numbers() {
	using enum RewardEnum;
	using namespace PlayerNumbers;
	std::vector<NumberEntry> entries{garrisonLevel(), storyIndex(), calendarDay(), levelOf(questBoard, "QuestBoard"),
	                                 levelOf(fortress, "Fortress")};
	// Pointers and not copies, because levelOf() keeps a reference to the building, and a copy in
	// this list would be gone after the loop.
	for (const Building* station : {&metalStation, &woodStation, &clothStation})
		entries.push_back(levelOf(*station, "Station"));
	for (const RewardEnum kind :
	     {Gold, Metal, Wood, Cloth, RareMetal, RareWood, RareCloth, SoulRed, SoulGreen, SoulBlue, SoulRedRare,
	      SoulGreenRare, SoulBlueRare, WhiskersToken, MightyToken, ZenToken, Gem})
		entries.push_back(amountOf(kind));
	return entries;
}

std::vector<Cheats::Cheat> Cheats::gifts() {
	using enum RewardEnum;
	// In each entry the first text becomes the button's object name, the second its label and the
	// message after a press, as showCheats() uses them.
	return {
	    {"AddRandomGold", "Some gold", [] { addToEach({Gold}, 5, 19'999); }},
	    {"AddRandomGems", "Some gems", [] { addToEach({Gem}, 1, 9); }},
	    {"AddRandomRareMaterial", "Rare materials",
	     [] {
		     addToEach({RareMetal, RareWood, RareCloth}, 5, 99);
	     }},
	    {"AddTickets", "Two of each ticket",
	     [] {
		     addToEach({CatTicketCommon, CatTicketRare, CatTicketMythic}, 2, 2);
	     }},
	    {"GiveSouls", "One of each ember",
	     [] {
		     addToEach({SoulRedRare, SoulRed, SoulGreen, SoulGreenRare, SoulBlue, SoulBlueRare}, 1, 1);
	     }},
	    {"GivePotions", "Battle items", GivePotions},
	    {"GiveAllRewads", "100 of everything", GiveAllRewads},
	    {"FillPurse", "Full purse", [] { Purse::open().fill(); }},
	    {"AddExp", "A tenth of a level", AddExp},
	    {"levelUp", "A level", levelUp},
	    {"AddCatOfRank", "A common hero", AddCatOfRank},
	    {"GiveEveryCatFullyEvolved", "Every hero, evolved", GiveEveryCatFullyEvolved},
	    {"AddQuest", "A quest", AddQuest},
	    {"addReferredToken", "A referral", addReferredToken},
	};
}

std::vector<Cheats::Cheat> Cheats::timers() {
	// FastQuestDurations only switches its flag on; no other entry here switches it off.
	return {
	    {"FastQuestDurations", "Quests end at once", [] { player().QuestM.fastQuestDurationCheat = true; }},
	    {"FastQuestSpawn", "Change the board", [] { player().QuestM.getQuestBoardInfo()->RefreshQuests(); }},
	    {"instantFinishAlchemy", "Finish the craft", [] { player().m_AlchemyFinishTime = now(); }},
	    {"resetDailyQuests", "New daily quests", [] { player().dailyqManager.resetDailyQuests(); }},
	    {"nextdaycalendar", "Next calendar day", nextdaycalendar},
	    {"resetAllStartupPopups", "All first popups", resetAllStartupPopups},
	    {"resetPurchaseAdPopupTime", "Offer of the day", resetPurchaseAdPopupTime},
	    {"resetFreeLoginReward", "Free login reward", resetFreeLoginReward},
	    {"resetInstantQuestAdCooldown", "Instant quest ad",
	     [] { player().m_InstantQuestAdReadyTime = DateTime::min(); }},
	    {"resetClaimedWeeklyReward", "Unclaim weekly chest", [] { player().m_weeklyClaimedRewards = 0; }},
	    {"resetReferredTokens", "No referral tokens", [] { player().m_referredUserTokens = 0; }},
	    {"resetReferredTokenTotal", "No referrals in all", [] { player().m_referredUserTotal = 0; }},
	    {"removeBuff", "End double gold", removeBuff},
	    {"resetVIPStatus", "End VIP days", [] { player().vipManager.setDaysRemaining(0); }},
	    {"resetVIPLevel", "VIP level 0", resetVIPLevel},
	};
}

std::vector<Cheats::Cheat> Cheats::products() {
	std::vector<Cheat> products;
	for (const Ref<ShopItem>& item : Assets::all<ShopItem>()) {
		// Just the items sold for cash, with the id as both name and label. The item is captured
		// by value, as the loop's reference is gone when the button is pressed.
		if (item->isCash()) products.push_back({item->id(), item->id(), [item] { item->Buy(); }});
	}
	return products;
}

std::vector<Cheats::Cheat> Cheats::tools() {
	// Run through showCheats(), each of these is followed by Player::Save(false), Load and
	// ClearPlayer included.
	return {
	    {"SaveEditor", "Save editor", [] { ZevUtil::LoadScene("SaveEditorScene"); }},
	    {"Viewers", "Viewers", [] { ZevUtil::LoadScene("ViewerScene"); }},
	    {"gotoOutfitScene", "Armory", gotoOutfitScene},
	    {"loadgamescene", "Load the hall anew", [] { ZevUtil::LoadScene("Game"); }},
	    {"testOwlCourierRewards", "Log a year of the owl", testOwlCourierRewards},
	    {"Save", "Save", Player::TutorialSave},
	    {"Load", "Load", [] { Player::Load(); }},
	    {"ClearPlayer", "Clear the player", ClearPlayer},
	};
}
