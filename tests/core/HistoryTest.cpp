/*
 * Checks how two saves of a player are compared: whether one is an earlier state of the other,
 * whether they have parted, and which one the player chose. The helpers save through the
 * preferences and read the result back, so a ServerSaveData is a snapshot that later play doesn't
 * touch. Loading an old document and playing on stands for a second computer. isEarlierStateOf()
 * also holds between equal states, which is how several tests show that nothing was counted.
 */
#include "core/save/History.h"

#include "core/rewards/TheRedeemer.h"
#include "core/save/KeptGames.h"
#include "core/save/SaveDocument.h"
#include "quests/tasks/Quest.h"
#include "services/store/Purse.h"
#include "shop/cards/GemMonthlyCardManager.h"
#include "shop/cards/TokenMonthlyCardManager.h"
#include "tests/GameTest.h"
#include "tests/ReadTexts.h"

namespace {
class HistoryTest : public GameTest {
protected:
	void SetUp() override {
		GameTest::SetUp();
		Player::instance().cats.addFirstHeroes();
		saved();
	}
	// What a save would leave, and how much later it is than the one before.
	static ServerSaveData saved() {
		Player::SaveNow();
		return *ServerSaveData::read(Preferences::instance().text("save"));
	}
	static void goOnWith(const std::string& document) { Player::Load(document); }
	static std::string document() { return Preferences::instance().text("save"); }
	static void earn() { Player::instance().garrison.add(RewardEnum::Wood, 1); }
};
} // namespace

TEST_F(HistoryTest, EveryDeedMakesALaterState) {
	Player& player = Player::instance();
	const std::pair<const char*, std::function<void()>> deeds[] = {
	    {"a tap on the sawmill", earn},
	    {"a week that was bought",
	     [&] { player.subscriptions.AddNewSubscription(7, TheRedeemer::Sub_DoubleGoldDoubleExp_Weekly); }},
	    {"a thing that was paid for", [&] { player.storeAccount.receipts.emplace_back(); }},
	    {"VIP days", [&] { player.vipManager.addDays(3); }},
	    {"other clothes", [&] { player.m_playerCatManager.m_playerCatOutfitGear = "Gardener_Blue"; }},
	    {"a quote of one's own", [&] { player.m_playerCatManager.setQuotes({"Mind the step."}); }},
	    {"new clothes", [&] { player.notifManager.setUnlockedPart("Gardener_Blue", CustomizePart::Outfit); }},
	    {"a quest", [&] { player.tasks.AddTask(std::make_unique<Quest>()); }},
	    {"a hero sent away", [&] { player.cats.removeCat(player.cats.getAllCatsIDs()[0]); }},
	    {"a card for a month", [&] { player.m_gemMonthlyCardSmallDayAmount = 30; }},
	    {"an item that is bought once", [&] { player.garrison.addBoughtItem("upgrade.wood.level2"); }}};
	// Both directions are asked, since two equal states would pass the first check alone.
	for (const auto& [name, doIt] : deeds) {
		const ServerSaveData before = saved();
		doIt();
		const ServerSaveData after = saved();
		EXPECT_TRUE(before.isEarlierStateOf(after)) << name;
		EXPECT_FALSE(after.isEarlierStateOf(before)) << name;
	}
	const ServerSaveData before = saved();
	for (const int hours : {1, -2, 3}) {
		Clock::advance(TimeSpan::fromHours(hours));
		Purse::open();
		// The later save is asked whether it is an earlier state of the first one; that fails as
		// soon as a deed was counted in between.
		EXPECT_TRUE(saved().isEarlierStateOf(before)) << "nothing was done";
	}
	player.MusicOn = player.PushOn = player.m_smartSorting = false;
	EXPECT_TRUE(saved().isEarlierStateOf(before)) << "switches are no deeds";
	readTexts(R"({"Game": {"profile_defQuote0": "Welcome!", "profile_defQuote1": "Hm.", "profile_defQuote2": "Oh."}})");
	Player::Load("{}");
	earn();
	const ServerSaveData unseen = saved();
	// Merely reading the quotes must not count, even where none were set and the usual ones from
	// the texts above step in.
	Player::instance().m_playerCatManager.getQuotes();
	EXPECT_TRUE(saved().isEarlierStateOf(unseen)) << "the avatar's usual quotes are nobody's deed";
}

// A clock that is behind cuts times back, and offers come anew.
TEST_F(HistoryTest, LookingAtOffersIsNoDeedWhateverTheClockSays) {
	Player& player = Player::instance();
	GemMonthlyCardManager::card().begin();
	TokenMonthlyCardManager::card().begin();
	// These times are now, so with the clock three days back they lie in the future, and after the
	// next step they are 27 days past.
	player.m_freeGemReadyTime = player.missionManager.m_skipTime = Clock::now();
	player.eventRouletteHasBoughtGold = true;
	player.eventRouletteTimesRerolled = 2;
	const ServerSaveData before = saved();
	for (const int days : {-3, 30}) {
		Clock::advance(TimeSpan::fromDays(days));
		GemMonthlyCardManager::GetDaysCollectable();
		TokenMonthlyCardManager::GetDaysCollectable();
		player.notifManager.IsFreeGemAvailable();
		player.missionManager.validateAndCleanupMissions();
		player.EventRouletteGoldReset();
		player.EventRouletteRerollReset();
		EXPECT_TRUE(saved().isEarlierStateOf(before)) << days;
	}
}

TEST_F(HistoryTest, WhatWasPaidForEndsWithoutADeed) {
	Player& player = Player::instance();
	player.subscriptions.AddNewSubscription(7, TheRedeemer::Sub_DoubleGoldDoubleExp_Weekly);
	player.subscriptions.find(TheRedeemer::Sub_DoubleGoldDoubleExp_Weekly)->isLast = true;
	player.vipManager.addDays(3);
	player.m_buffManager.createBuff(*player.m_buffManager.getBuff("EventBoost"));
	const ServerSaveData before = saved();
	// Eight days outlast both the week and the three VIP days. The calls that follow let the game
	// notice the end, which must not look like something the player did.
	Clock::advance(TimeSpan::fromDays(8));
	player.subscriptions.renew();
	player.vipManager.vipStatusTimeLeft();
	player.m_buffManager.checkTime();
	EXPECT_FALSE(player.m_buffManager.getAvailableBuff("DoubleGoldDoubleExp"));
	EXPECT_TRUE(saved().isEarlierStateOf(before));
}

// Neither may repeat a number that the other has given to something else.
TEST_F(HistoryTest, StatesThatPartedLackSomethingOfEachOther) {
	earn();
	const ServerSaveData common = saved();
	const std::string start = document();
	std::vector<ServerSaveData> parted;
	for (int computer = 0; computer < 3; ++computer) {
		// Each round starts from the same document, as if each computer had a copy of it. All
		// three earn one Wood, so their amounts alone couldn't tell them apart.
		goOnWith(start);
		earn();
		parted.push_back(saved());
		EXPECT_TRUE(common.isEarlierStateOf(parted.back()));
	}
	for (const ServerSaveData& one : parted) {
		// Only the comparison of a state with itself may be true.
		for (const ServerSaveData& other : parted) EXPECT_EQ(one.isEarlierStateOf(other), &one == &other);
	}
}

TEST_F(HistoryTest, TheLastAnswerHolds) {
	earn();
	saved();
	const std::string start = document();
	goOnWith(start);
	earn();
	ServerSaveData other = saved();
	const std::string former = document();
	goOnWith(start);
	earn();
	const auto answer = [&] {
		// The running game records that it was chosen over the other one, and both directions must
		// then agree on the winner. The lambda sees other by reference, so its second call
		// compares with what is assigned to it below.
		Player::instance().m_history.prefer(other.history);
		const ServerSaveData chosen = saved();
		EXPECT_TRUE(chosen.history.isPreferredTo(other.history));
		EXPECT_FALSE(other.history.isPreferredTo(chosen.history));
		return chosen;
	};
	const ServerSaveData first = answer();
	EXPECT_FALSE(other.history.isPreferredTo(first.history));
	// The player goes back to the other one.
	goOnWith(former);
	other = first;
	answer();
}

TEST_F(HistoryTest, AnAnswerHoldsBesideGarrisonsOfManyOpenings) {
	const auto openedSoOften = [](int openings) {
		History history;
		for (int opening = 0; opening < openings; ++opening) {
			history.open("0\n");
			history.count("1\n");
		}
		return history;
	};
	History chosen = openedSoOften(1);
	// These are three answers in a row, two of them against far longer histories than its own. A
	// later one must not undo those before, so they are checked only after the last.
	const History others[] = {openedSoOften(230), openedSoOften(230), openedSoOften(1)};
	for (const History& other : others) chosen.prefer(other);
	for (const History& other : others) EXPECT_TRUE(chosen.isPreferredTo(other));
}

TEST_F(HistoryTest, AnOlderGamesWeekIsNotReplacedUnasked) {
	const ServerSaveData newer = saved();
	SubscriptionData& subscriptions = Player::instance().subscriptions;
	subscriptions.AddNewSubscription(0, TheRedeemer::Sub_DoubleGoldDoubleExp_Weekly);
	ServerSaveData older = ServerSaveData::of(Player::instance());
	older.history = {};
	// With equal points, what stands between the two is the week, which the newer game lacks and
	// would lose if it took the older one's place.
	older.totalSavePoints = newer.totalSavePoints;
	EXPECT_FALSE(older.isEarlierStateOf(newer));
}

// An older game has no history, and its counts go on deciding. One that has lost something to a repair has none either.
TEST_F(HistoryTest, WhatHasAHistoryIsNeverReplacedForItsCounts) {
	ServerSaveData older = saved(), newer = older;
	older.history = {};
	older.totalSavePoints = 1;
	newer.totalSavePoints = 2;
	EXPECT_TRUE(older.isEarlierStateOf(newer));
	older.vipDays = 3;
	EXPECT_FALSE(older.isEarlierStateOf(newer)) << "they were paid for";
	// By points alone the newer game, with 2 against 9, would count as the earlier one; having a
	// history prevents that.
	older.totalSavePoints = 9;
	EXPECT_FALSE(newer.isEarlierStateOf(older));
}
