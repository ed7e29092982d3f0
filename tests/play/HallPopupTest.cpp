/*
 * Checks the windows that come up over the hall: the news, the calendar, the request for a rating
 * and the help. Their state lives in the Player singleton and in static members of
 * LikeTheGamePopup, so a test sets the flags it needs before it loads the scene or triggers the
 * window. The waits between steps matter, because some windows follow only after a moment, and a
 * tap that comes too early is ignored on purpose.
 */
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/settings/Zevrin_PlatformSettings.h"
#include "engine/assets/Assets.h"
#include "engine/interface/ScrollView.h"
#include "frame/StateManager.h"
#include "frame/screens/ScreenStack.h"
#include "online/rating/LikeTheGamePopup.h"
#include "shop/ShopDatabase.h"
#include "tests/play/EnterHall.h"
#include "tests/play/exclusive/Buying.h"

#include <gtest/gtest.h>

namespace {
// As after a restart.
void comeAgain(Play& play) {
	// Both are set before the scene loads, so that the hall finds them when it starts.
	Player::instance().m_shownStartPopups = false;
	Player::instance().hasClaimedFreeEmbers = true;
	play.open("Game");
	play.wait(1);
}
} // namespace

PLAY(ReadsTheNewsOnce) {
	enterHallDuringLessons(play);
	play.wait(1);
	EXPECT_FALSE(play.sees("NewsPopup/Panel")) << "not while the first lessons go on";
	Player::instance().tutManager.m_isTutorial = false;

	comeAgain(play);
	play.picture("news");
	EXPECT_EQ(play.label("NewsPopup/Panel/Banner"), "Hearts over Tarnwick")
	    << "on the first of March, the latest season";
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Popup);
	play.tap("NewsPopup/Panel/Go");
	EXPECT_FALSE(play.sees("NewsPopup/Panel"));

	comeAgain(play);
	EXPECT_FALSE(play.sees("NewsPopup/Panel"));
}

PLAY(TheFirstWindowsFollowOneAnotherUntilThePlayerLeaves) {
	play.open("Game");
	for (const bool leaves : {false, true}) {
		// Without this the news of the first round would count as read in the second.
		Player::instance().m_lastShownNewsVersion.clear();
		comeAgain(play);
		EXPECT_FALSE(play.sees("CalendarPopup/Panel"));
		if (leaves) {
			play.open("IceboxScene");
			play.open("Game");
		} else {
			play.tap("NewsPopup/Panel/Go");
		}
		play.wait(0.5);
		// Whoever closes the news gets the calendar next (leaves is false, so it must be seen).
		// Whoever goes to another scene and back must not find it waiting.
		EXPECT_NE(play.sees("CalendarPopup/Panel"), leaves);
	}
}

PLAY(WhatComesByItselfLetsATapThatWasOnItsWayPass) {
	play.open("Game");
	play.pointAt("Places/Quests");
	const Ref<Window> window = lazy<LikeTheGamePopup>().get();
	window->Show();
	// Presses wherever the pointer already is. It was put on the quests before the window opened,
	// like the finger of a player who was aiming at them.
	const auto press = [&play] {
		Input::pressPointer();
		play.letGo();
	};
	press(); // beside the window, which closes it
	EXPECT_TRUE(window->isOpen());
	play.wait(1);
	press();
	EXPECT_FALSE(window->isOpen());
}

PLAY(AReplacedPlayerIsGreetedToo) {
	enterHallDuringLessons(play);
	play.wait(1);
	Player::Load(Player::instance().getSave());
	play.wait(1);
	TutorialManager& tutorial = Player::instance().tutManager;
	tutorial.m_isTutorial = false;
	tutorial.OnTutorialComplete();
	play.wait(1);
	// Some window lies over the hall, so the greeting came although the player was loaded anew
	// after the hall had opened.
	EXPECT_FALSE(ScreenStack::instance().isBaseOnTop());
}

PLAY(LeavesAGoodWord) {
	play.open("Game");
	// Both calls prepare the same state. Only the rating page differs between them, so it alone
	// decides whether the question comes.
	const auto welcomeMythicHero = [&play] {
		LikeTheGamePopup::m_shouldShowLikeTheGamePopup = true;
		LikeTheGamePopup::m_shouldShowLikeTheGamePopupCount = 9;
		ShopDatabase::GetItemByID("sku.tw.bundle.tehanu")->Redeem();
		unpackBox(play);
	};
	welcomeMythicHero();
	EXPECT_EQ(Player::instance().m_ratedTheGame, 0) << "there is no page for ratings yet";

	Assets::find<Zevrin_PlatformSettings>("Zevrin_PlatformSettings")->m_ratingPage = "https://example.org/rate";
	welcomeMythicHero();
	play.picture("like");
	play.tap("LikeTheGamePopup/Panel/Yes");
	play.wait(0.5);
	play.picture("rate");
	play.tap("RateUsPopup/Panel/Go");
	EXPECT_FALSE(play.sees("RateUsPopup/Panel"));
	EXPECT_EQ(Player::instance().m_ratedTheGame, 999);
}

PLAY(ReadsTheHelp) {
	play.open("Game");
	play.tap("Help");
	play.wait(0.5);
	play.picture("help");
	EXPECT_EQ(play.label("HelpCenter/Panel/Title"), "The yard");
	const Ref<ScrollView> page = play.find("HelpCenter/Panel")->findBelow<ScrollView>();
	// Position 1 is the top and 0 the bottom. Without scrolling away first, the last check would
	// pass even if opening reset nothing.
	page->setVerticalPosition(0);
	play.tap("HelpCenter/Panel/Ok");
	EXPECT_FALSE(play.sees("HelpCenter/Panel"));
	play.tap("Help");
	EXPECT_NEAR(page->verticalPosition(), 1, 0.01) << "it begins at its beginning";
}
