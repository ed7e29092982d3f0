#pragma once

#include "engine/application/Application.h"
#include "engine/application/Input.h"
#include "engine/base/DateTime.h"
#include "engine/scene/Object.h"

#include <filesystem>
#include <functional>
#include <string_view>

// Plays the real game without a window, as a player would: taps what is seen, waits, reads. Time passes as fast as
// the machine can, the clock and all chance are the test's. Things are named by their object, or by the end of their
// path where a name alone would fit several: "Close", "ExitPopup/Panel/Close". What can't be done fails the test.
class Play {
public:
	// Opens a scene of the game: "Start" as a player would, any other with a new game that is already loaded.
	void open(std::string_view scene);

	// Puts a template in front of the scene, as another screen would.
	Ref<Object> show(std::string_view name);

	void wait(double seconds);
	// Until something can be seen.
	void waitFor(std::string_view name, double seconds = 10);
	void waitUntil(std::string_view what, const std::function<bool()>& condition, double seconds = 10);

	void tap(std::string_view name);
	void drag(std::string_view name, Vec2 canvasUnits);
	void type(std::string_view name, std::string text);
	void press(Key key);

	bool sees(std::string_view name);
	// What the label says, or the first one below the named thing.
	std::string label(std::string_view name);
	Ref<Object> find(std::string_view name);

	void setDate(DateTime local);
	// Kept in the folder that TARNWICK_PICTURES names, for people to look at; without one, nowhere.
	void picture(std::string_view name);

	// Closes the window.
	void quit();

	// Runs a test in a process of its own, as the game runs, after another one whose player comes back to the game.
	static void alone(const char* name, void (*test)(Play&), const char* earlier = nullptr);

private:
	Play();
	void startAside();
	void frame(bool drawn = false);
	Vec2 screenPoint(std::string_view name);
	void letPlay();

	Application m_application;
};

// PLAY(BuysGold) { play.open("Game"); play.tap("Shop"); ... }
#define PLAY(Name)                                                                                                     \
	static void play##Name(Play& play);                                                                                \
	TEST(Play, Name) { Play::alone(#Name, play##Name); }                                                               \
	static void play##Name([[maybe_unused]] Play& play)

// PLAY_AFTER(BuysGold, StillHasIt) { play.open("Start"); ... }
#define PLAY_AFTER(Earlier, Name)                                                                                      \
	static void play##Name(Play& play);                                                                                \
	TEST(Play, Name) { Play::alone(#Name, play##Name, #Earlier); }                                                     \
	static void play##Name([[maybe_unused]] Play& play)
