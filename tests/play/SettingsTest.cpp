/*
 * Goes through the settings window topic by topic and checks each change where it takes effect,
 * such as the player's data, the music object, the frame rate or a cat's name label, and not just
 * on the switch. The steps build on one another, since a topic has to be open before its rows can
 * be tapped. A second test follows Escape out of the hall and out of the bag.
 */
#include "core/Player.h"
#include "engine/application/Input.h"
#include "engine/data/Preferences.h"
#include "engine/interface/Label.h"
#include "engine/interface/Toggle.h"
#include "engine/scene/Time.h"
#include "frame/StateManager.h"
#include "frame/display/DarkmodeController.h"
#include "frame/sound/MusicController.h"
#include "heroes/view/Cat.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

PLAY(ChangesSettings) {
	play.open("Game");
	// Takes the path of a row and adds the switch to it, so "Music" is looked up as
	// "Music/Switch".
	const auto isOn = [&](const std::string& row) { return play.find(row + "/Switch")->find<Toggle>()->isOn(); };
	play.tap("System");
	play.wait(0.5);
	play.picture("settings");
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Settings);
	EXPECT_TRUE(isOn("Music"));
	play.tap("Music/Switch");
	EXPECT_FALSE(Player::instance().MusicOn);
	EXPECT_FALSE(MusicController::instance().object()->active());
	play.tap("Music/Switch");
	EXPECT_TRUE(MusicController::instance().object()->active());
	// Stays off from here on: the save must contain it at the end, and the reopened window must
	// show it.
	play.tap("Sounds/Switch");

	play.tap("Topics/Picture");
	play.wait(0.2);
	play.picture("settings-picture");
	EXPECT_EQ(play.label("Frames"), "Target FPS: 60");
	play.tap("Frames/Switch");
	EXPECT_EQ(play.label("Frames"), "Target FPS: 30");
	EXPECT_EQ(Time::framesPerSecond(), 30);
	play.tap("Dark/Switch");
	EXPECT_TRUE(DarkmodeController::darkModeOn());
	play.picture("settings-dark");
	// Back to light, or the pictures that follow would be dark too.
	play.tap("Dark/Switch");

	play.tap("Topics/Heroes");
	play.wait(0.2);
	play.picture("settings-heroes");
	// The label belongs to a cat in the hall behind the window, so the switch has to reach beyond
	// the settings.
	const Ref<Label> name = play.find("Cat Bram")->find<Cat>()->catName;
	EXPECT_TRUE(name->isEnabled());
	play.tap("Names/Switch");
	EXPECT_FALSE(name->isEnabled());
	play.tap("Topics/Game");
	play.wait(0.2);
	play.picture("settings-game");
	play.tap("Rows/Notices/Choose");
	play.wait(0.5);
	play.picture("settings-notices");
	play.press(Key::Escape);
	EXPECT_TRUE(play.sees("Topics/Game")) << "one step back";

	play.press(Key::Right); // to the next tab
	play.wait(0.2);
	play.picture("settings-keys");
	EXPECT_EQ(play.label("Attack/Key"), "Spacebar");
	EXPECT_FALSE(play.sees("Topics"));

	// From the notices Escape went back one step; from a tab it closes the whole window.
	play.press(Key::Escape);
	EXPECT_FALSE(play.sees("Tabs"));
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Mainhall);
	// Leaves time for the save to be written before its text is searched.
	play.wait(0.5);
	EXPECT_NE(Preferences::instance().text("save").find("\"SoundOn\": false"), std::string::npos);

	play.press(Key::O);
	EXPECT_FALSE(isOn("Sounds"));
}

PLAY(EscapeAsksBeforeTheGameIsLeft) {
	play.open("Game");
	play.press(Key::Escape);
	play.wait(0.5);
	play.picture("exit");
	EXPECT_TRUE(play.sees("ExitPopup/Panel"));
	play.press(Key::Escape);
	EXPECT_FALSE(play.sees("ExitPopup/Panel")) << "back to the hall";
	// With the bag open, Escape closes just the bag. The question about leaving is for an Escape
	// in the bare hall.
	play.tap("Bag");
	play.press(Key::Escape);
	EXPECT_FALSE(play.sees("Stores"));
	EXPECT_FALSE(play.sees("ExitPopup/Panel"));
}
