#include "core/Player.h"
#include "core/save/Deeds.h"
#include "core/save/SaveDocument.h"
#include "engine/base/Files.h"
#include "engine/scene/Scenes.h"
#include "frame/screens/ScreenStack.h"
#include "story/dialog/DialogControl.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
void dump(const char* name) {
	if (const char* folder = std::getenv("TARNWICK_DUMP"))
		Files::write(std::filesystem::path(folder) / name, SaveDocument::write(Player::instance()));
}
} // namespace

// Comes back on a later day, closes what greets the player, and does nothing.
PLAY(OnlyLooksAround) {
	play.open("Start");
	play.waitFor("Play");
	if (std::getenv("TARNWICK_DAYS")) play.skip(TimeSpan::fromDays(std::atof(std::getenv("TARNWICK_DAYS"))));
	dump("0");
	play.tap("Play");
	play.waitUntil(
	    "the hall", [] { return Scenes::activeName() == "Game"; }, 30);
	for (int step = 0; step < 60; ++step) {
		play.wait(0.5);
		if (DialogControl::isRunning())
			play.tap("DialogControl");
		else if (!ScreenStack::instance().isBaseOnTop())
			play.press(Key::Escape);
	}
	dump("1");
	play.wait(60);
	dump("2");
	play.skip(TimeSpan::fromMinutes(30));
	play.wait(5);
	dump("3");
	play.skip(TimeSpan::fromHours(20));
	play.wait(10);
	for (int step = 0; step < 20; ++step) {
		play.wait(0.5);
		if (DialogControl::isRunning())
			play.tap("DialogControl");
		else if (!ScreenStack::instance().isBaseOnTop())
			play.press(Key::Escape);
	}
	dump("4");
}
