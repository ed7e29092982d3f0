/*
 * Plays through the seasonal story quests by moving a fake date and claiming chapters. A test
 * calls visit to come at a moment and read the board, then win or begin to work on the current
 * chapter, which exists only if a visit has put one up. Player, garrison and clock are shared by
 * all calls within a test, so each expectation rests on the visits and claims before it. Dates may
 * run backwards on purpose.
 */
#include "events/story/QuestCalendar.h"
#include "core/save/SaveDocument.h"
#include "events/SeasonRecords.h"
#include "quests/results/QuestClaim.h"
#include "tests/GameTest.h"
#include "tests/quests/StartChapter.h"
#include "tools/Graduate.h"

namespace {
class QuestCalendarTest : public GameTest {
protected:
	void SetUp() override {
		GameTest::SetUp();
		graduate(Player::instance());
	}
	// The chapters of events that are on the board when the player comes at that time.
	std::string visit(DateTime moment) {
		// The clock comes first because both calls after it go by the current date: the season is
		// settled, then the chapter for it is created.
		Clock::set(moment);
		SeasonRecords::followCalendar();
		QuestCalendar::checkCreateQuest();
		std::string chapters;
		for (const auto& slot : Player::instance().QuestM.getQuestBoardInfo()->getQuestSlots()) {
			// Quests of other types give null here and are left out, so an empty string means no
			// event chapter, not an empty board.
			if (const auto chapter = slot->type().as<EventStoryQuestType>())
				chapters += joined(chapter->m_eventName, chapter->orderId);
		}
		return chapters;
	}
	Ref<Quest> begin() { return startChapter(*QuestCalendar::currentQuest()); }
	void win(int chapters) {
		// Each round asks for the current quest anew, so a claim has to bring up the next chapter
		// without a visit. There is no null check: asking for more chapters than are left would
		// dereference nothing.
		for (; chapters > 0; --chapters) QuestClaim::claim(*begin(), false);
	}
};
} // namespace

TEST_F(QuestCalendarTest, ChaptersComeOneByOneAndNoneBeforeItsDay) {
	EXPECT_EQ(visit(DateTime(2026, 11, 24, 12)), "");
	// The same moment is visited twice with only this flag changed, so the tutorial alone holds
	// the chapter back.
	Player::instance().tutManager.m_isTutorial = true;
	EXPECT_EQ(visit(DateTime(2026, 11, 25, 12)), "");
	Player::instance().tutManager.m_isTutorial = false;
	EXPECT_EQ(visit(DateTime(2026, 11, 25, 12)), "Winter1");
	win(1);
	EXPECT_EQ(visit(DateTime(2026, 11, 25, 13)), "Winter2");
	win(1);
	// One hour before midnight the third chapter is still missing, and the end date is that very
	// midnight.
	EXPECT_EQ(visit(DateTime(2026, 12, 5, 23)), "");
	EXPECT_EQ(QuestCalendar::getEndDate(), DateTime(2026, 12, 6));
	EXPECT_EQ(visit(DateTime(2027, 1, 9)), "Winter3") << "who comes late can catch up";
	// These are chapters 3, 4 and 5. The story counts as completed only with the sixth, claimed
	// below.
	win(3);
	EXPECT_FALSE(garrison().hasCompletedStory("Winter_2026"));
	win(1);
	EXPECT_TRUE(garrison().hasCompletedStory("Winter_2026"));
	EXPECT_EQ(visit(DateTime(2027, 1, 9, 12)), "");
	EXPECT_EQ(visit(DateTime(2027, 12, 1)), "Winter1");
}

TEST_F(QuestCalendarTest, TheLastChapterTellsItsStoryHoweverLateItIsClaimed) {
	int year = 2026;
	for (const int daysLater : {2, 20, 365}) { // between two events, in the next one, in the same one of the next year
		const DateTime lastDay(year, 2, 24, 12);
		// The year grows by two each round, giving 2026, 2028 and 2030, so the visit 365 days
		// later, in 2031, meets an edition no other round has touched.
		visit(lastDay);
		win(5);
		const Ref<Quest> last = begin();
		visit(lastDay.addDays(daysLater));
		QuestClaim::claim(*last, false);
		EXPECT_TRUE(garrison().hasCompletedStory(joined("Valentine_", year))) << daysLater;
		const auto next = QuestCalendar::currentQuest();
		EXPECT_TRUE(!next || next->orderId == 1) << daysLater;
		year += 2;
	}
}

TEST_F(QuestCalendarTest, AnEventTakesItsWaitingChapterAlongAndKeepsItsPlace) {
	visit(DateTime(2026, 2, 20));
	win(2);
	EXPECT_EQ(visit(DateTime(2026, 3, 20)), "Easter1");
	// Two chapters were won in 2026, so that edition goes on with the third, while the edition of
	// 2027 starts at the first.
	EXPECT_EQ(visit(DateTime(2026, 2, 20)), "Valentine3") << "the clock was set back";
	EXPECT_EQ(visit(DateTime(2027, 2, 20)), "Valentine1") << "a year's absence";
}

TEST_F(QuestCalendarTest, AChapterWonWhileAnotherSeasonRunsCountsForItsOwn) {
	visit(DateTime(2026, 2, 20));
	win(2);
	const Ref<Quest> third = begin();
	visit(DateTime(2026, 3, 20));
	EXPECT_TRUE(QuestCalendar::isChapterUnderWay("Valentine_2026")) << "so nothing is paid yet";
	QuestClaim::claim(*third, false);
	EXPECT_FALSE(QuestCalendar::isChapterUnderWay("Valentine_2026"));
	EXPECT_EQ(visit(DateTime(2026, 2, 20)), "Valentine4");
}

TEST_F(QuestCalendarTest, ChaptersOfOlderVersionsArePaidInFullOnce) {
	const auto comeFromAnOlderVersion = [this] {
		// Without this item the visit pays again for chapters already begun or won. The second
		// visit would show a payment made twice.
		garrison().removeBoughtItem("EventStoryPayWinter_2026");
		for (int visits = 0; visits < 2; ++visits) visit(DateTime(2026, 12, 20));
		return garrison().amount(RewardEnum::Winter_Polkagris);
	};
	visit(DateTime(2026, 12, 20));
	const Ref<Quest> first = begin();
	const int pay = comeFromAnOlderVersion();
	EXPECT_GT(pay, 0) << "the first chapter is under way";
	QuestClaim::claim(*first, false);
	// One share came with the visit and one with the claim. Removing the item once more adds a
	// third share, not a fourth.
	EXPECT_EQ(garrison().amount(RewardEnum::Winter_Polkagris), 2 * pay);
	EXPECT_EQ(comeFromAnOlderVersion(), 3 * pay);
}

// On another computer the same season comes by itself.
TEST_F(QuestCalendarTest, ANewSeasonIsNoDeedButWhatWasDoneBeforeItIs) {
	History& history = Player::instance().m_history;
	visit(DateTime(2026, 2, 20));
	garrison().add(RewardEnum::Gold, 1);
	history.count(SaveDocument::write(Player::instance()));
	// This must be a copy, since history is a reference to the player's own record and keeps
	// growing.
	const History before = history;
	visit(DateTime(2026, 3, 20));
	history.count(SaveDocument::write(Player::instance()));
	EXPECT_TRUE(before.includes(history));
	// The test doesn't count this gold itself, so it has to reach the history by the end of the
	// next visit.
	garrison().add(RewardEnum::Gold, 1);
	visit(DateTime(2026, 12, 20));
	EXPECT_FALSE(before.includes(history));
}

TEST_F(QuestCalendarTest, AnotherGarrisonHearsTheStoryFromItsBeginning) {
	visit(DateTime(2026, 2, 20));
	win(2);
	Player::Load("{}");
	// SetUp graduated the player from before the load, so the loaded one needs it again.
	graduate(Player::instance());
	EXPECT_EQ(visit(DateTime(2026, 2, 20)), "Valentine1");
}
