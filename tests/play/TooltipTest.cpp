/*
 * Watches the short messages of the game: how long they stand, which of them gives way, and where
 * they appear. GlobalErrorTooltipManager shows messages at once through showTooltip() and queues
 * others through announce(), while single ErrorTooltip objects are driven by showError() and
 * hideError(). The last test is about the bubbles that explain the icons in the hall. Nearly all
 * checks depend on the waits before them, so changed durations need changed waits.
 */
#include "core/Player.h"
#include "engine/draw/Camera.h"
#include "frame/screens/ScreenStack.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "tests/play/EnterHall.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

PLAY(MessagesGoAwayByThemselves) {
	play.open("Game");
	auto& messages = GlobalErrorTooltipManager::instance();
	messages.showTooltip("You need more gems.");
	play.wait(1);
	play.picture("message");
	messages.showTooltip("You need more gems."); // its time begins anew
	// 2.9 seconds after the first call the message still stands, because the second call came
	// after 1 second and started its time again.
	play.wait(1.9);
	EXPECT_EQ(play.label("Message"), "You need more gems.");

	messages.showTooltip("You need more gold."); // only ends the other one
	play.wait(0.5);
	EXPECT_FALSE(play.sees("Message/Bubble"));
	// The call before was used up by ending the other message, so it takes a second one to show
	// the text.
	messages.showTooltip("You need more gold.");
	play.wait(0.5);
	EXPECT_EQ(play.label("Message"), "You need more gold.");
	play.wait(2.5);
	EXPECT_FALSE(play.sees("Message/Bubble"));

	const std::string longOne = "Somebody who reads slowly needs more than two seconds for this.";
	messages.showTooltip(longOne);
	// The short messages are gone after 3 seconds; a text of this length must still stand after 7.
	play.wait(7);
	EXPECT_EQ(play.label("Message"), longOne);
	messages.showTooltip("You need more gems.");
	EXPECT_EQ(play.label("Message"), "You need more gems.") << "nobody waits for the slow reader";
}

PLAY(AnnouncementsWaitTheirTurn) {
	play.open("Game");
	auto& messages = GlobalErrorTooltipManager::instance();
	// Four announcements with two different texts. The repeated ones are dropped while their like
	// is still waiting, so each text is told once, apart from the one that gets interrupted.
	for (int i = 0; i < 2; ++i) {
		messages.announce("It curtsies.");
		messages.announce("The alchemists have learnt something new!");
	}
	messages.showTooltip("You need more gems.");
	std::vector<std::string> told;
	// 200 moments of 0.1 seconds make 20 seconds, and moment 30 comes 3 seconds in. The
	// interrupted announcement starts again after the gold message, which is why it stands twice
	// in the expected list.
	for (int moments = 0; moments < 200; ++moments) {
		if (moments == 30) messages.showTooltip("You need more gold."); // in the middle of the first announcement
		play.wait(0.1);
		const std::string text = play.sees("Message/Bubble") ? play.label("Message") : "";
		// Only a change of text is noted, so a message that stands for many moments is listed
		// once.
		if (!text.empty() && (told.empty() || told.back() != text)) told.push_back(text);
	}
	EXPECT_EQ(told, (std::vector<std::string>{"You need more gems.", "It curtsies.", "You need more gold.",
	                                          "It curtsies.", "The alchemists have learnt something new!"}));
}

PLAY(AMessageEndsWithItsScreen) {
	play.open("Game");
	const Ref<Object> message = play.show("ErrorTooltip");
	const Ref<ErrorTooltip> tooltip = message->find<ErrorTooltip>();
	tooltip->showError("You need more gems.");
	play.wait(0.3);
	// Hiding the object cuts the message off in the middle. Without a clean end, the next call
	// would be taken for one that only ends the former message.
	message->setActive(false);
	message->setActive(true);
	tooltip->showError("You need more gold.");
	play.wait(0.3);
	EXPECT_TRUE(message->find("Bubble")->shown()) << "the first one is gone and must not swallow the next";

	const Ref<Label> text = message->findBelow<Label>();
	const Color usual = text->color();
	// The coloured message is first cut off at once and then left to run out before hideError() is
	// called. Both ways have to bring the usual colour back.
	for (const bool isSeenOut : {false, true}) {
		tooltip->hideError();
		tooltip->showError("Saved!", Color{0, 1, 0, 1});
		// Without this check the later comparison would also pass if the colour had never been
		// applied.
		EXPECT_NE(text->color(), usual);
		if (isSeenOut) play.wait(2.5);
		tooltip->hideError();
		tooltip->showError("You need more gold.");
		EXPECT_EQ(text->color(), usual) << "the colour was the other message's";
	}
}

PLAY(OneMessageStandsAtTheWindowInFront) {
	play.open("Game");
	auto& general = GlobalErrorTooltipManager::instance();
	general.showTooltip("You need more gems.");
	play.wait(0.3);
	const float inTheHall = play.find("Message/Bubble")->position().x;
	const Ref<Object> popup = play.show("ExitPopup");
	play.wait(0.5);
	play.picture("message-at-a-popup");
	EXPECT_GT(play.find("Message/Bubble")->position().x, inTheHall) << "it has come along";

	const Ref<ErrorTooltip> own = play.show("ErrorTooltip")->find<ErrorTooltip>();
	own->showError("This hero is busy.");
	play.wait(0.3);
	EXPECT_FALSE(general.object()->find("Message/Bubble")->shown()) << "there is room for one";
	popup->find<Window>()->Hide();
	play.wait(0.3);
	// With the popup gone, the bubble returns to exactly the place that was noted in the hall.
	EXPECT_EQ(own->object()->find("Bubble")->position().x, inTheHall);
}

PLAY(IconsExplainThemselves) {
	enterHallDuringLessons(play);
	// Looks the bubble up afresh each time, since it comes and goes; the result is empty while
	// there is none.
	const auto bubble = [&] { return play.find("Edges/Bubble"); };
	play.tap("Gems/Icon");
	EXPECT_FALSE(bubble()) << "not while the first lessons go on";
	Player::instance().m_shownStartPopups = true;
	TutorialManager& tutorial = Player::instance().tutManager;
	tutorial.m_isTutorial = false;
	tutorial.OnTutorialComplete();
	play.wait(0.7);

	for (const char* icon : {"Gems/Icon", "Rank/Plate"}) {
		play.tap(icon);
		play.wait(0.5);
		// The std::string is needed to compare the text and not the addresses of two literals.
		play.picture(joined("tooltip-", icon == std::string("Gems/Icon") ? "Gems" : "Rank"));
		ASSERT_TRUE(bubble());
		for (const Vec2 corner : bubble()->worldCorners()) {
			EXPECT_TRUE(Screen::current()->area().contains(Camera::main()->worldToScreen(corner))) << icon;
		}
	}
	play.press(Key::O);
	EXPECT_FALSE(bubble()) << "it belongs to the screen that was left";
	play.press(Key::Escape);
	play.tap("Gems/Icon");
	play.tap("Places/Quests");
	// The tap must do two things at once, close the bubble and open the quests. The check fails if
	// either is missing.
	EXPECT_FALSE(bubble() || ScreenStack::instance().isBaseOnTop()) << "a press is never lost on a bubble";
}
