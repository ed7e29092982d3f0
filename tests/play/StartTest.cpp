#include "core/Player.h"
#include "engine/scene/Scenes.h"
#include "frame/startup/RetryPromptUI.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
void agree(Play& play) {
	play.waitFor("Popup/Panel");
	play.drag("Years/Way/Travel/Knob", {200, 0});
	play.tap("Yes");
}

void waitForTheHall(Play& play) {
	play.waitUntil("the hall", [] { return Scenes::activeName() == "Game"; }, 20);
	play.wait(1);
}
} // namespace

PLAY(StartsANewGame) {
	play.open("Start");
	play.waitFor("Popup/Panel");
	play.picture("consent");
	play.tap("Yes");
	EXPECT_TRUE(play.sees("Popup/Panel")) << "nobody agrees without an age";
	agree(play);
	play.waitFor("Play");
	play.picture("title");
	play.tap("Play");
	play.wait(0.5);
	play.picture("loading");
	waitForTheHall(play);
	play.picture("new-game");
	EXPECT_FALSE(play.sees("SceneLoading/Overlay"));
	EXPECT_EQ(Player::instance().sessionCount, 1);
	play.tap("News/Panel/Go");
	play.quit();
}

PLAY_AFTER(StartsANewGame, ComesBackToTheGame) {
	play.open("Start");
	play.waitFor("Play", 1);
	EXPECT_FALSE(play.sees("Popup/Panel"));
	play.tap("Play");
	waitForTheHall(play);
	EXPECT_EQ(Player::instance().sessionCount, 2);
	EXPECT_FALSE(play.sees("News/Panel")) << "they are read";
}

PLAY(AsksWhetherToTryAgain) {
	play.open("Start");
	std::vector<bool> answers;
	for (const char* button : {"Yes", "Cancel"}) {
		RetryPromptUI::instance().ShowRetryDialog("The battlefields could not be loaded.", "Try again",
		                                          [&](bool answer) { answers.push_back(answer); });
		play.wait(0.5);
		play.picture("retry");
		play.tap(joined("RetryPromptUI/Popup/Panel/", button));
		EXPECT_FALSE(play.sees("RetryPromptUI/Popup"));
	}
	EXPECT_EQ(answers, (std::vector{true, false}));
}
