/*
 * Follows quests through time: the board's regular change, running quests while the game is closed
 * or its clock is wrong, and the repair of damaged saves. The tests move the clock with tickAfter,
 * which also makes the manager catch up, and use reload to send the player through a save and
 * back. What they compare afterwards is the state of slots, tasks and heroes, which have to agree
 * with each other.
 */
#include "online/support/SupportCase.h"
#include "quests/QuestTypeDatabase.h"
#include "quests/results/QuestClaim.h"
#include "shop/vip/VIP_Settings.h"
#include "tests/quests/QuestTest.h"

namespace {
class QuestManagerTest : public QuestTest {
protected:
	// Story quests are left out, since they stay on the board apart from the number that the
	// regular change fills up.
	static int waiting() {
		const auto slots = board().getQuestSlots(QuestState::Available);
		return static_cast<int>(std::ranges::count_if(slots, [](const auto& slot) { return !slot->isStory; }));
	}
	static double minutesToRefresh() { return board().timeTilNextQuestRefresh().totalMinutes(); }
};
} // namespace

// A new garrison's board holds four quests and changes every three minutes.
TEST_F(QuestManagerTest, TheBoardChangesOnItsBeatAndKeepsWhatRunsOrIsOpen) {
	const Ref<Quest> running = send("picnic");
	tickAfter(0);
	ASSERT_EQ(waiting(), 4);
	const auto first = board().getQuestSlots(QuestState::Available);
	// An open plan holds on to its slot, so this quest has to survive the change while the other
	// three go.
	const QuestPlan open(*first[0]);

	tickAfter(2.9);
	EXPECT_TRUE(first[1]);
	Referent listener;
	int added = 0, removed = 0;
	QuestManager::OnQuestAdded.add(&listener, [&](const std::string&) { ++added; });
	QuestManager::OnQuestRemoved.add(&listener, [&](const std::string&) { ++removed; });
	// With the 2.9 minutes before, 7.5 have passed, which is two and a half periods of three
	// minutes. Both missed changes are made as one: three quests go, three come, and 1.5 minutes
	// are left.
	tickAfter(4.6);
	EXPECT_TRUE(first[0] && !first[1]);
	EXPECT_EQ(QuestManager::getQuest(*board().getQuestSlotWithTypeID("picnic")), running);
	EXPECT_EQ(std::pair(added, removed), std::pair(3, 3));
	EXPECT_NEAR(minutesToRefresh(), 1.5, 1e-6) << "two and a half periods have passed";

	board().RefreshQuests();
	// The new period is counted from the tick that carries out the refresh, so the full three
	// minutes remain although the clock has moved on a little.
	tickAfter(0.02);
	EXPECT_EQ(added, 6);
	EXPECT_NEAR(minutesToRefresh(), 3, 1e-6) << "a paid change begins the beat anew";
}

TEST_F(QuestManagerTest, ReportsEachQuestThatABatchLacks) {
	std::string log;
	const Log::Listener before = Log::setListener([&log](LogLevel, std::string_view line) { log += line; });
	board().createNewQuests(999);
	// The lambda refers to a local string, so the former listener has to be back before the test
	// ends.
	Log::setListener(before);
	EXPECT_GT(waiting(), 4);
	EXPECT_NE(log.find("QuestManager | createNewQuestWithQSList(int amount). id:  Count: 999"), log.npos);
}

TEST_F(QuestManagerTest, TheBoardStandsStillDuringTheLessons) {
	player().tutManager.m_isTutorial = true;
	offer("sunbeam");
	offer("sunbeam");
	// An hour would be twenty changes of the board. The one quest that waits also shows that
	// offering the same quest twice fills only one slot.
	tickAfter(60);
	EXPECT_EQ(waiting(), 1);
}

TEST_F(QuestManagerTest, QuestsThatLeaveUnplayedGiveBackTheDaysTickets) {
	const int tickets = garrison().catTicketPool();
	for (int change = 0; change < 60; ++change) tickAfter(3);
	int promised = 0;
	for (const auto& slot : board().getQuestSlots())
		promised += static_cast<int>(std::ranges::count(slot->m_rewards, RewardEnum::CatTicketCommon, &Reward::Type));
	// Tickets promised by quests on the board are taken out of the pool, so pool and promises
	// together must stay the same through sixty changes.
	EXPECT_EQ(garrison().catTicketPool() + promised, tickets);
}

TEST_F(QuestManagerTest, AQuestRunsWhileTheGameIsClosedAndLeavesItsNumberToNoOther) {
	const int id = send("picnic")->id;
	reload();
	// The picnic takes twenty minutes, so five are left after the reload. The four taken off below
	// and one more tick end it exactly.
	tickAfter(15);
	const Ref<Quest> quest = player().tasks.getTask(id).as<Quest>();
	EXPECT_FLOAT_EQ(quest->timeLeft, 5);
	EXPECT_EQ(player().cats.getUnavilableCatIDs().size(), 3u);
	quest->subTime(4);
	tickAfter(1);
	EXPECT_LE(quest->timeLeft, 0);
	player().tasks.FinishTask(*quest);
	EXPECT_GT(send("sunbeam")->id, id);
}

TEST_F(QuestManagerTest, AChapterThatHasWaitedAsksAndPaysWhatItsAuthorWantsToday) {
	// Puts types, full amounts and skills into one text, so that a single comparison notices a
	// change in any of them or in their order.
	const auto promise = [](const QuestSlot& slot) {
		std::string text;
		for (const Reward& reward : slot.m_rewards) text += joined(reward.Type, " ", reward.getFullAmount(), ", ");
		for (const std::string& skill : slot.m_skills) text += skill + " ";
		return text;
	};
	Clock::set(DateTime(2026, 7, 20, 12));
	player().vipManager.setLevel(VIP_Settings::instance().maxLevel());
	player().vipManager.addDays(3);
	for (const char* id : {"night_light", "all_the_beach"}) {
		QuestSlot& chapter = offer(id);
		const std::string today = promise(chapter);
		// Stands for a chapter that was saved with other rewards and skills. The reload has to
		// replace both with what a newly offered one would get.
		chapter.m_rewards = {Reward(1, RewardEnum::Gold)};
		chapter.m_skills = {"music"};
		reload();
		EXPECT_EQ(promise(*board().getQuestSlotWithTypeID(id)), today);
	}
}

TEST_F(QuestManagerTest, OnlyBattlesWearDownABoss) {
	const Ref<Quest> boss = send("baron_tuskworth");
	tickAfter(1000);
	EXPECT_EQ(boss->timeLeft, boss->m_duration);
	EXPECT_EQ(quests().getQuestWithLowestTime(), -1) << "no notice may promise its end";
	boss->subTime(5);
	const Ref<Quest> picnic = send("picnic");
	// The support code ends the picnic at once, while the boss keeps the five minutes that were
	// taken off by hand.
	SupportCase::apply(SupportCase::Kind::Time, "time");
	tickAfter(0);
	EXPECT_LE(picnic->timeLeft, 0);
	EXPECT_EQ(boss->timeLeft, boss->m_duration - 5) << "a support code leaves it as it is";
	boss->subTime(boss->m_duration - 5);
	tickAfter(0);
	EXPECT_EQ(boss->timeLeft, 0);
}

TEST_F(QuestManagerTest, WhileQuestsAreStoppedOnlyWhatABattleTookOffGrows) {
	const Ref<Quest> quest = send("picnic");
	quests().m_stopStartedQuests = true;
	tickAfter(60);
	EXPECT_EQ(quest->timeLeft, 20);
	quest->subTime(10);
	tickAfter(0);
	// The ten minutes taken off have become eleven with this tick, and 20 - 11 leaves 9. The hour
	// before removed nothing, since there was nothing yet that could grow.
	EXPECT_FLOAT_EQ(quest->timeLeft, 9);
	// If each tick added a tenth, a thousand of them would go far beyond the largest float, so the
	// growth has to stop somewhere.
	for (int tick = 0; tick < 1000; ++tick) tickAfter(0);
	EXPECT_LE(quest->timeLeft, 0);
	EXPECT_TRUE(std::isfinite(quest->m_timeRemoved)) << "or it couldn't be saved";
}

TEST_F(QuestManagerTest, AWrongClockStallsNothing) {
	constexpr double years = 60 * 24 * 365;
	const Ref<Quest> quest = send("picnic");
	tickAfter(15);
	// The clock goes back by less than the quest has run, then by far more. Neither may add to the
	// five minutes left or put off the next change.
	for (const double setBack : {10.0, 2 * years}) {
		tickAfter(-setBack);
		EXPECT_FLOAT_EQ(quest->timeLeft, 5) << "the way that was gone stays gone";
	}
	EXPECT_LE(minutesToRefresh(), 3);
	const Ref<QuestSlot> before = board().getQuestSlots(QuestState::Available)[0];
	tickAfter(5);
	EXPECT_LE(quest->timeLeft, 0);
	EXPECT_FALSE(before);

	// Nearly ninety million periods of three minutes, which must neither fill the board beyond
	// four nor leave the next change in the past.
	tickAfter(500 * years);
	EXPECT_EQ(waiting(), 4);
	EXPECT_GT(minutesToRefresh(), 0);
	tickAfter(-500 * years);
	EXPECT_LE(quest->timeLeft, 0) << "a party that is back stays back";
	EXPECT_LE(minutesToRefresh(), 3);
}

TEST_F(QuestManagerTest, NoDamageToASaveKeepsAQuestFromEnding) {
	for (const char* id : {"picnic", "sunbeam"}) {
		const Ref<Quest> sent = send(id);
		// The type is unknown, a boss wouldn't wear down with time, and the duration is absurd.
		// After the reload the quest still has to end within the duration of the type that its
		// slot names.
		sent->questTypeID = "forgotten";
		sent->battleType = BattleType::Boss;
		sent->m_duration = sent->timeLeft = 1e9f;
		reload();
		tickAfter(QuestTypeDatabase::getQuestWithID(id)->duration);
		const Ref<Quest> quest = QuestManager::getQuest(*board().getQuestSlotWithTypeID(id));
		EXPECT_LE(quest->timeLeft, 0);
		QuestClaim::claim(*quest, false);
		EXPECT_TRUE(player().tasks.getTasks().empty());
	}
}

TEST_F(QuestManagerTest, NoDamageToASaveLeavesAHeroBusy) {
	send("picnic");
	// The picnic has taken heroes 0 to 2, so this is hero 3, the only one who may still be busy
	// after each repair.
	const int elsewhere = send("sunbeam")->catIds[0];
	const std::string whole = player().getSave();
	const std::pair<const char*, void (*)(QuestSlot&, Quest&)> damages[] = {
	    {"the quest is no longer in the game", [](QuestSlot& slot, Quest&) { slot.typeID = "forgotten"; }},
	    {"the slot lost its task", [](QuestSlot& slot, Quest&) { slot.taskID = 77; }},
	    {"the slot was never started", [](QuestSlot& slot, Quest&) { slot.currenState = QuestState::Available; }},
	    {"a hero is gone", [](QuestSlot&, Quest& quest) { player().cats.removeCat(quest.catIds[1]); }},
	    {"the party is mixed up with another",
	     [](QuestSlot&, Quest& quest) {
		     // One hero who doesn't exist and one who belongs to the other quest. Freeing everyone
		     // named here would wrongly free the hero of the sunbeam.
		     quest.catIds = {99, 3};
	     }},
	    {"a hero is no longer in the game",
	     [](QuestSlot&, Quest& quest) { player().cats.getCat(quest.catIds[1])->catTypeID = "stranger_common"; }},
	};
	for (const auto& [what, damage] : damages) {
		// Each damage starts from the same whole save, so that none builds on the one before.
		Player::Load(whole);
		QuestSlot& slot = *board().getQuestSlotWithTypeID("picnic");
		damage(slot, *QuestManager::getQuest(slot));
		// The damage is done to the living objects, and saving and loading carries it into the
		// repair.
		reload();
		EXPECT_EQ(player().cats.getUnavilableCatIDs(), std::vector{elsewhere}) << what;
		EXPECT_EQ(player().cats.getCat(0)->taskId, 0) << what;
		EXPECT_EQ(player().tasks.getTasks().size(), 1u) << what;
		EXPECT_EQ(board().getQuestSlots(QuestState::Started).size(), 1u) << what;
	}
}
