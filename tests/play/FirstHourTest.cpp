/*
 * Wins the first two story chapters in a fresh game and checks who has joined and which chapter
 * comes next. Each helper expects the screen where the one before it stopped. A chapter is begun
 * from the hall and leaves its closing dialog open, which has to be read before the play can go
 * on.
 */
#include "core/Player.h"
#include "frame/screens/ScreenStack.h"
#include "quests/QuestType.h"
#include "story/dialog/DialogControl.h"
#include "tests/play/Play.h"
#include "tests/play/avatar/MakeAvatar.h"
#include "tests/play/tutorial/Pupil.h"

#include <gtest/gtest.h>

// A new player from the title through the tutorial into the story, by taps and keys alone.
namespace {
void backToTheHall(Play& play) {
	// The base screen is looked for before each press, so no Escape falls on the hall itself. The
	// bound ends the loop if a window refuses to close.
	for (int presses = 0; presses < 30 && !ScreenStack::instance().isBaseOnTop(); ++presses) {
		play.press(Key::Escape);
		play.wait(1);
	}
	// A failed ASSERT leaves this helper only; the calling play goes on.
	ASSERT_TRUE(ScreenStack::instance().isBaseOnTop());
}

void enterFromTheTitle(Play& play) {
	play.waitFor("Play");
	play.tap("Play");
	makeAvatar(play);
	Pupil(play).finishTutorial();
	play.wait(1.5);
	backToTheHall(play);
}

void readTheDialog(Play& play) {
	EXPECT_TRUE(DialogControl::isRunning());
	for (int presses = 0; presses < 100 && DialogControl::isRunning(); ++presses) {
		play.press(Key::Space);
		play.wait(0.4);
	}
}

// Ends with the claim, as the closing dialog begins.
void winTheChapter(Play& play) {
	// Asked for before the claim, since winning moves the story on to the next chapter.
	const Ref<QuestType> chapter = Player::instance().QuestM.getCurrentStoryQuest();
	const std::string card = "Cards/" + chapter->getID();
	play.press(Key::Q);
	play.wait(0.6);
	if (play.sees("PopupTutorial_Event")) play.press(Key::Escape);
	play.tap(card);
	play.wait(0.6);
	// Seats count from 1: with two slots the taps go PartySeat1, CandidateCard1, PartySeat2,
	// CandidateCard1.
	for (int seat = 1; seat <= chapter->slots; ++seat) {
		play.tap(joined("PartySeat", seat));
		play.wait(0.5);
		play.tap("CandidateCard1");
		play.wait(0.6);
	}
	play.picture("first-hour-party");
	play.tap("Panel/Send");
	play.wait(0.5);
	readTheDialog(play);
	play.skip(TimeSpan::fromMinutes(chapter->duration));
	play.wait(1);
	play.tap(card + "/Finish");
	play.wait(1);
	while (play.sees("Loot/Left")) {
		play.tap("Loot/Chest");
		play.wait(0.4);
	}
	play.waitFor("RewardPopup/Claim");
	play.tap("RewardPopup/Claim");
	play.wait(0.5);
}
} // namespace

PLAY(ANewPlayerWinsTwoChaptersAndAFriend) {
	play.open("Start");
	play.waitFor("Popup/Panel");
	play.drag("Years/Way/Travel/Knob", {200, 0});
	play.tap("Yes");
	enterFromTheTitle(play);
	winTheChapter(play);
	readTheDialog(play);
	play.waitFor("NextStoryQuestPopup");
	play.wait(0.6);
	play.picture("first-hour-next-chapter");
	backToTheHall(play);
	winTheChapter(play);
	readTheDialog(play);
	for (int taps = 0; taps < 2; ++taps) {
		play.wait(1.5);
		play.picture("first-hour-hero");
		play.tap("Around");
	}
	play.waitFor("NextStoryQuestPopup");
	backToTheHall(play);
	play.wait(3);
	play.picture("first-hour-hall");
	Player& player = Player::instance();
	EXPECT_EQ(player.cats.getAllCats().back()->catTypeID, "pim_common");
	// The parties that were sent out must be back.
	EXPECT_TRUE(player.cats.getUnavilableCatIDs().empty());
	EXPECT_EQ(player.QuestM.getCurrentStoryQuest()->getID(), "chandlers_woe");
}
