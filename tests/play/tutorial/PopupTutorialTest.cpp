/*
 * Checks the popups that explain a part of the game: they pay their gems once, ignore a key struck
 * too early, and wait for each other when several are asked for. Each test starts from a save with
 * the tutorial over and no popup read.
 */
#include "core/Player.h"
#include "engine/interface/Focus.h"
#include "story/tutorial/PopupTutorialStrings.h"
#include "story/tutorial/popups/InstantiatorPopupTutorial.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
void openWithNothingRead(Play& play) {
	play.open("Game");
	Player::Load(R"({"tutManager": {"m_isTutorial": false}})");
	// Other popups that come up at the start would take the keys meant for the one under test.
	Player::instance().m_shownStartPopups = true;
	Player::instance().m_freeGemPromptTime = DateTime::max();
	// Opened again, so that the screen is built from the save just loaded.
	play.open("Game");
	play.wait(0.2);
}
} // namespace

PLAY(TheBoardExplainsItselfOnce) {
	openWithNothingRead(play);
	play.press(Key::Q);
	play.wait(0.5);
	EXPECT_EQ(play.label("PopupTutorial_Event/Panel/Index"), "1/4");
	EXPECT_FALSE(play.sees("Panel/Done"));
	for (int page = 1; page < 4; ++page) {
		play.wait(0.7);
		play.press(Key::Enter);
	}
	play.wait(0.2);
	EXPECT_EQ(play.label("Panel/Done"), "Claim");
	EXPECT_EQ(Focus::control()->object(), play.find("Panel/Done"));
	// Only 0.2 seconds after the last page came up, so this press must not claim. The same key
	// does after another 0.7.
	play.press(Key::Enter);
	EXPECT_EQ(Player::instance().garrison.Gems(), 0) << "struck too soon to be meant for it";
	play.wait(0.7);
	play.press(Key::Enter);
	EXPECT_EQ(Player::instance().garrison.Gems(), 3);

	play.press(Key::Escape);
	play.press(Key::Q);
	play.wait(0.5);
	EXPECT_TRUE(play.sees("QuestBoard"));
	EXPECT_FALSE(play.sees("PopupTutorial_Event"));
}

PLAY(PopupTutorialsTakeTurns) {
	openWithNothingRead(play);
	std::vector<std::string> asked, closed;
	// Every popup is asked for twice but shown once, and yet both callbacks must come, in the
	// order of asking.
	for (int round = 0; round < 2; ++round) {
		for (const char* id : PopupTutorialStrings::all) {
			asked.push_back(id);
			InstantiatorPopupTutorial::instance().Show(id, [&closed, id] { closed.push_back(id); });
		}
	}
	for (const char* id : PopupTutorialStrings::all) {
		play.wait(0.4);
		ASSERT_TRUE(play.sees(id));
		for (int page = 1; page < 5; ++page) {
			play.picture(joined(id, "-", page));
			if (play.sees("Panel/Done")) break;
			play.press(Key::Right);
		}
		// Leaving by Escape has to count as read, just like claiming.
		play.press(Key::Escape);
		EXPECT_TRUE(Player::instance().tutManager.HasCompletedPopupTutorial(id));
	}
	EXPECT_EQ(closed, asked);
	EXPECT_EQ(Player::instance().garrison.Gems(), 3) << "asked for twice, paid once";
}
