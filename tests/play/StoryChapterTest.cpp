/*
 * Plays chapters of the story at the quest board, from the choice of heroes to the dialogs and
 * popups that follow a finished quest. Each test enters the hall with the lessons done; most then
 * jump to a chapter, send a party and step through the dialogs with goOnUntil(). The friend of the
 * second chapter is followed across two tests, the second of which starts from the game that the
 * first left in the middle of a dialog.
 */
#include "core/Player.h"
#include "tests/play/EnterHall.h"
#include "tests/play/GoOn.h"

#include <gtest/gtest.h>

namespace {
void jumpToChapter(int number) {
	// The index comes first, because the board is prepared for the chapter that is current at that
	// moment.
	Player::instance().QuestM.SetStoryIndex(number);
	Player::instance().QuestM.prepareBoard();
}

void beginTheSecondChapter(Play& play) {
	jumpToChapter(2);
	tapInTurn(play, {"Places/Quests", "Cards/rude_sign", "PartySeat1", "CandidateCard1", "Panel/Send"});
}

std::size_t heroesOwned() { return Player::instance().cats.getAllCatsIDs().size(); }
} // namespace

PLAY(AChapterInsistsOnItsSkillsAndItsLevel) {
	enterHallAfterLessons(play);
	jumpToChapter(8); // for one mage of the third level
	const auto refusal = [&] {
		tapInTurn(play, {"Panel/Send"});
		return play.label("QuestBoardPopup/Panel/Message/Bubble/Text");
	};
	Player::instance().m_autoSkillSortingCatSelection = false;
	// Now each hero lacks one thing only: Isolde has the skill but not the level, the archer has
	// the level but not the skill. Each refusal thus has a single cause.
	Player::instance().cats.getAllCats().at(1)->setLevel(3); // the archer
	tapInTurn(play, {"Places/Quests", "Cards/founders_stone", "PartySeat1"});
	play.picture("chapter-heroes");
	tapInTurn(play, {"CandidateCard1"});
	EXPECT_EQ(refusal(), "Isolde needs level 3. Easier quests will help with that.");
	play.picture("chapter-too-young");
	tapInTurn(play, {"PartySeat1", "CandidateCard2"});
	EXPECT_EQ(refusal(), "This quest needs more skills.");
	play.picture("chapter-refused");
	EXPECT_TRUE(Player::instance().tasks.getTasks().empty());
}

PLAY(LeavesDuringTheDialogThatBringsAFriend) {
	enterHallAfterLessons(play);
	beginTheSecondChapter(play);
	goOnUntil(play, "QuestBoard");
	play.skip(TimeSpan::fromMinutes(5));
	tapInTurn(play, {"rude_sign/Finish"});
	goOnUntil(play, "DialogControl");
	play.wait(1);
	// The dialog is still open, so the friend has not joined yet.
	EXPECT_EQ(heroesOwned(), 3u);
}

PLAY_AFTER(LeavesDuringTheDialogThatBringsAFriend, MeetsTheFriendAfterTheNextDialog) {
	enterHallAfterLessons(play);
	goOnUntil(play, "Main");
	// The chapter counts as done although the game was left during its dialog.
	EXPECT_EQ(Player::instance().QuestM.m_currentStoryIndex, 3);
	EXPECT_TRUE(Player::instance().cats.getUnavilableCatIDs().empty());
	tapInTurn(play, {"Places/Quests", "Cards/chandlers_woe", "PartySeat1", "CandidateCard1", "PartySeat2",
	                 "CandidateCard1", "Panel/Send"});
	goOnUntil(play, "QuestBoard");
	EXPECT_EQ(heroesOwned(), 4u);
}

PLAY(AfterAChapterTheYardShowsTheNextAndThenANewLevel) {
	enterHallAfterLessons(play);
	beginTheSecondChapter(play);
	goOnUntil(play, "QuestBoard");
	play.skip(TimeSpan::fromHours(1));
	tapInTurn(play, {"rude_sign/Finish"});
	goOnUntil(play, "NextStoryQuestPopup");
	// Set while the popup is open, so the new level has to wait until Escape closes it.
	Player::instance().garrison.unclaimedLevels = 1;
	tapInTurn(play, {"NextStoryQuestPopup/Panel/Chapter"});
	EXPECT_TRUE(play.sees("NextStoryQuestPopup")) << "no party is chosen here";
	play.press(Key::Escape);
	play.waitFor("GarrisonLevelUp");
	EXPECT_FALSE(play.sees("QuestBoard"));
}
