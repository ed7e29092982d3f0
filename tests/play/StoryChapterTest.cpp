#include "core/Player.h"
#include "frame/screens/ScreenStack.h"
#include "story/dialog/DialogControl.h"
#include "tests/play/EnterHall.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
void tapInTurn(Play& play, std::initializer_list<const char*> things) {
	for (const char* thing : things) {
		play.tap(thing);
		play.wait(0.7);
	}
}

void jumpToChapter(int number) {
	Player::instance().QuestM.SetStoryIndex(number);
	Player::instance().QuestM.prepareBoard();
}

// Reads every dialog and takes all that is offered, until the window of this name is in front.
void goOnUntil(Play& play, std::string_view window) {
	for (int step = 0; step < 200 && ScreenStack::instance().top()->object()->name() != window; ++step) {
		DialogControl::isRunning() ? play.tap("DialogControl") : play.press(Key::Escape);
		play.wait(0.3);
	}
	ASSERT_EQ(ScreenStack::instance().top()->object()->name(), window);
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
	tapInTurn(play, {"Places/Quests", "Cards/founders_stone", "PartySeat1", "CandidateCard2"});
	EXPECT_EQ(refusal(), "This quest needs more skills.");
	tapInTurn(play, {"PartySeat1", "CandidateCard1"});
	EXPECT_EQ(refusal(), "This hero's level is too low.");
	EXPECT_TRUE(Player::instance().tasks.getTasks().empty());
}

PLAY(LeavesDuringTheDialogThatBringsAFriend) {
	enterHallAfterLessons(play);
	jumpToChapter(2);
	tapInTurn(play, {"Places/Quests", "Cards/rude_sign", "PartySeat1", "CandidateCard1", "Panel/Send"});
	goOnUntil(play, "QuestBoard");
	play.skip(TimeSpan::fromMinutes(5));
	tapInTurn(play, {"rude_sign/Finish"});
	goOnUntil(play, "DialogControl");
	play.wait(1);
	EXPECT_EQ(heroesOwned(), 3u);
}

PLAY_AFTER(LeavesDuringTheDialogThatBringsAFriend, MeetsTheFriendAfterTheNextDialog) {
	enterHallAfterLessons(play);
	goOnUntil(play, "Main");
	EXPECT_EQ(Player::instance().QuestM.m_currentStoryIndex, 3);
	EXPECT_TRUE(Player::instance().cats.getUnavilableCatIDs().empty());
	tapInTurn(play, {"Places/Quests", "Cards/chandlers_woe", "PartySeat1", "CandidateCard1", "PartySeat2",
	                 "CandidateCard1", "Panel/Send"});
	goOnUntil(play, "QuestBoard");
	EXPECT_EQ(heroesOwned(), 4u);
}
