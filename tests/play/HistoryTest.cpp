#include "core/Player.h"
#include "core/save/ServerSaveData.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "frame/screens/ScreenStack.h"
#include "story/dialog/DialogControl.h"
#include "tests/play/Play.h"
#include "tests/play/online/FarServer.h"

#include <gtest/gtest.h>

namespace {
// Reads and closes whatever comes, and takes nothing.
void lookAround(Play& play, int steps) {
	for (int step = 0; step < steps; ++step) {
		play.wait(0.5);
		if (DialogControl::isRunning()) {
			play.tap("DialogControl");
		} else if (!ScreenStack::instance().isBaseOnTop()) {
			play.press(Key::Escape);
		}
	}
}
} // namespace

// Whoever does so on one computer goes on with the other one unasked: on a later day and over weeks, while quests come
// home, stations fill up and the board changes. A member that changes then belongs in Deeds.cpp.
PLAY_AFTER(SpendsAQuarterOfAnHour, LookingIntoTheGameChangesNothing) {
	play.open("Start");
	play.waitFor("Play");
	play.skip(TimeSpan::fromHours(30));
	const ServerSaveData before = ServerSaveData::of(Player::instance());
	play.tap("Play");
	play.waitUntil(
	    "the hall", [] { return Scenes::activeName() == "Game"; }, 30);
	for (const TimeSpan away : {TimeSpan(), TimeSpan::fromMinutes(30), TimeSpan::fromHours(20), TimeSpan::fromDays(3),
	                            TimeSpan::fromDays(9)}) {
		play.skip(away);
		lookAround(play, 40);
		Player::SaveNow();
		EXPECT_TRUE(ServerSaveData::of(Player::instance()).isEarlierStateOf(before)) << away.totalHours() << " hours";
	}
}

// Another computer's garrison takes the place of one that nobody has begun unasked.
PLAY(LookingAtTheTitleBeginsNoGarrison) {
	const FarServer server;
	play.open("Start");
	play.waitFor("Popup/Panel");
	play.drag("Years/Way/Travel/Knob", {200, 0});
	play.tap("Yes");
	typePassword(play);
	play.tap("Buttons/Language");
	play.wait(0.4);
	play.tap("Flags/GER");
	play.wait(1);
	for (const TimeSpan away : {TimeSpan(), TimeSpan::fromHours(30), TimeSpan::fromDays(9)}) {
		play.skip(away);
		World::setFocus(false);
		World::setFocus(true);
		EXPECT_TRUE(ServerSaveData::read(Preferences::instance().text("save"))->isUnplayed()) << away.totalHours();
	}
	play.quit();
}

PLAY_AFTER(LookingAtTheTitleBeginsNoGarrison, NorDoesLookingAtItAgain) {
	const FarServer server;
	play.open("Start");
	play.waitFor("Play");
	play.wait(1);
	Player::SaveNow();
	EXPECT_TRUE(ServerSaveData::of(Player::instance()).isUnplayed());
}
