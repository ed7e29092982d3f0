#include "app/popups/LikeTheGamePopup.h"
#include "core/Player.h"
#include "engine/scene/World.h"
#include "frame/StateManager.h"
#include "frame/notifications/LocalPushManager.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
void endTutorial() {
	TutorialManager& tutorial = Player::instance().tutManager;
	tutorial.m_isTutorial = false;
	tutorial.OnTutorialComplete();
}
} // namespace

PLAY(ReadsTheNewsOnce) {
	play.open("Game");
	play.wait(1);
	EXPECT_FALSE(play.sees("News/Panel")) << "not while the first lessons go on";
	endTutorial();
	play.wait(1);
	play.picture("news");
	EXPECT_EQ(play.label("News/Panel/Banner"), "Hearts over Tarnwick") << "on the first of March, the latest season";
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Popup);
	play.tap("News/Panel/Go");
	EXPECT_FALSE(play.sees("News/Panel"));
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Mainhall);

	Player::instance().m_shownStartPopups = false; // as after a restart
	play.open("Game");
	play.wait(1);
	EXPECT_FALSE(play.sees("News/Panel"));
}

PLAY(LeavesAGoodWord) {
	play.open("Game");
	World::find<LikeTheGamePopup>()->Show();
	play.wait(0.5);
	play.picture("like");
	play.tap("Like/Panel/Yes");
	play.wait(0.5);
	play.picture("rate");
	play.tap("Rate/Panel/Go");
	EXPECT_FALSE(play.sees("Rate/Panel"));
	EXPECT_EQ(Player::instance().m_ratedTheGame, 999);
}

PLAY(ReadsTheHelp) {
	play.open("Game");
	play.tap("Help");
	play.wait(0.5);
	play.picture("help");
	EXPECT_EQ(play.label("HelpCenter/Page/Panel/Title"), "The hall");
	play.tap("HelpCenter/Page/Panel/Ok");
	EXPECT_FALSE(play.sees("HelpCenter/Page/Panel"));
}

PLAY(CatchesUpOnNotices) {
	play.open("Game");
	LocalPushManager::Notification(PushNotifEnum::Quest, 1, "Bram is back from the old mill.");
	play.wait(50);
	EXPECT_FALSE(play.sees("Bell"));
	play.wait(15);
	play.picture("bell");
	play.tap("Bell");
	play.wait(0.5);
	play.picture("notices");
	EXPECT_EQ(play.label("Inbox/Panel/Notices"), "Bram is back from the old mill.");
	play.tap("Inbox/Panel/Read");
	EXPECT_FALSE(play.sees("Inbox/Panel"));
	EXPECT_FALSE(play.sees("Bell"));
}
