/*
 * Plays an event's story on the quest board while the clock is moved past the moments that matter:
 * its first midnight, the wait for the next chapter and the end of the event. The second play goes
 * on from the first one's save, so the two only work in this order.
 */
#include "events/story/QuestCalendar.h"
#include "quests/results/NextStoryQuestPopup.h"
#include "quests/results/QuestClaim.h"
#include "tests/play/EnterHall.h"
#include "tests/play/GoOn.h"
#include "tests/quests/StartChapter.h"

PLAY(AnEventsStoryBeginsWhileTheBoardIsOpen) {
	play.setDate(DateTime(2026, 11, 24, 23, 55));
	enterHallAfterLessons(play);
	tapInTurn(play, {"Places/Quests"});
	EXPECT_FALSE(play.sees("Cards/sledge_in_the_pines"));
	// Goes from 23:55 past midnight with the board open, so the card has to appear without the
	// board being opened again.
	play.skip(TimeSpan::fromMinutes(10));
	play.wait(0.7);
	play.picture("event-chapter");
	tapInTurn(play, {"Cards/sledge_in_the_pines", "PartySeat1", "CandidateCard1", "Panel/Send"});
	EXPECT_TRUE(DialogControl::isRunning());
	goOnUntil(play, "QuestBoard");
	play.skip(TimeSpan::fromMinutes(5));
	tapInTurn(play, {"sledge_in_the_pines/Finish"});
	goOnUntil(play, "NextStoryQuestPopup");
	play.wait(0.7);
	play.picture("event-next-chapter");
	EXPECT_TRUE(play.sees("Head/Name"));
	EXPECT_EQ(Player::instance().garrison.amount(RewardEnum::Winter_Polkagris), 400);
}

PLAY_AFTER(AnEventsStoryBeginsWhileTheBoardIsOpen, AnEventsChapterWaitsForItsDayAndLeavesWithTheEvent) {
	enterHallAfterLessons(play);
	goOnUntil(play, "Main");
	const Ref<EventStoryQuestType> won = QuestCalendar::currentQuest();
	QuestClaim::claim(*startChapter(*won), false);
	goOnUntil(play, "Main");
	// The chapter just claimed is handed to the popup directly, and it must stay shut while the
	// next one is still waiting.
	lazy<NextStoryQuestPopup>()->addQuest(won);
	NextStoryQuestPopup::StaticShow();
	EXPECT_FALSE(play.sees("NextStoryQuestPopup")) << "there is nothing to show yet";
	goOnUntil(play, "Main");
	tapInTurn(play, {"Places/Quests"});
	play.picture("event-chapter-waits");
	EXPECT_TRUE(play.label("NextChapter/Time").starts_with("10d 23h"));
	// The label gave a little under eleven days, so this is just enough to reach the next chapter.
	play.skip(TimeSpan::fromDays(11));
	EXPECT_FALSE(play.sees("NextChapter"));

	tapInTurn(play, {"Cards/the_wrong_list"});
	play.skip(TimeSpan::fromDays(36));
	EXPECT_TRUE(play.sees("Panel/Send")) << "a quest that is being read stays";
	play.press(Key::Escape);
	play.wait(1.1);
	EXPECT_FALSE(play.sees("Cards/the_wrong_list"));
}
