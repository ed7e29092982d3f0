#include "core/Player.h"
#include "quests/party/QuestPlan.h"
#include "shop/ads/AdsController.h"
#include "tests/play/EnterHall.h"
#include "tests/play/GoOn.h"

#include <gtest/gtest.h>

namespace {
void jumpToChapter(int number) {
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
	Player::instance().cats.getAllCats().at(1)->setLevel(3); // the archer
	tapInTurn(play, {"Places/Quests", "Cards/founders_stone", "PartySeat1"});
	play.picture("chapter-heroes");
	tapInTurn(play, {"CandidateCard1"});
	EXPECT_TRUE(play.sees("CandidateCard1")) << "who is too young is refused at once";
	tapInTurn(play, {"CandidateCard2"});
	EXPECT_EQ(refusal(), "This quest needs more skills.");
	play.picture("chapter-refused");
	EXPECT_TRUE(Player::instance().tasks.getTasks().empty());
}

PLAY(NoAdCutsAChapterShort) {
	enterHallAfterLessons(play);
	AdsController::Init();
	beginTheSecondChapter(play);
	goOnUntil(play, "QuestBoard");
	play.wait(1.2);
	EXPECT_TRUE(play.sees("rude_sign/Battle"));
	EXPECT_FALSE(play.sees("InstantQuestAdButton"));
}

PLAY(LeavesDuringTheDialogThatBringsAFriend) {
	enterHallAfterLessons(play);
	beginTheSecondChapter(play);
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
	tapInTurn(play,
	          {"Places/Quests", "Cards/chandlers_woe", "PartySeat1", "CandidateCard1", "CandidateCard1", "Panel/Send"});
	goOnUntil(play, "QuestBoard");
	EXPECT_EQ(heroesOwned(), 4u);
}

PLAY(AfterAChapterTheBoardShowsWhoElseIsBack) {
	enterHallAfterLessons(play);
	beginTheSecondChapter(play);
	goOnUntil(play, "Main");
	Player& player = Player::instance();
	player.QuestM.createQuestWithID("pantry_mouse");
	QuestPlan other(*player.QuestM.getQuestBoardInfo()->getQuestSlotWithTypeID("pantry_mouse"));
	other.place(0, player.cats.getCat(player.cats.getAllCatsIDs().back()));
	ASSERT_TRUE(other.start());
	play.skip(TimeSpan::fromHours(1));
	tapInTurn(play, {"Places/Quests", "rude_sign/Finish"});
	goOnUntil(play, "NextStoryQuestPopup");
	play.press(Key::Escape);
	play.waitFor("Cards/pantry_mouse/Finish");
}

PLAY(ANewLevelWaitsForThePartyThatIsBeingChosen) {
	enterHallAfterLessons(play);
	beginTheSecondChapter(play);
	goOnUntil(play, "QuestBoard");
	play.skip(TimeSpan::fromHours(1));
	tapInTurn(play, {"rude_sign/Finish"});
	goOnUntil(play, "NextStoryQuestPopup");
	Player::instance().garrison.unclaimedLevels = 1;
	tapInTurn(play, {"NextStoryQuestPopup/Panel/Chapter"});
	EXPECT_TRUE(play.sees("QuestBoardPopup"));
	EXPECT_FALSE(play.sees("GarrisonLevelUp"));
	play.press(Key::Escape);
	EXPECT_TRUE(play.sees("GarrisonLevelUp"));
}
