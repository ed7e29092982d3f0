#pragma once

#include "engine/application/Application.h"
#include "engine/application/Input.h"
#include "engine/base/DateTime.h"
#include "engine/base/Log.h"
#include "engine/scene/Object.h"

#include <filesystem>
#include <functional>
#include <map>
#include <set>
#include <string_view>

// Plays the real game without a window, as a player would: taps what is seen, waits, reads. Time passes as fast as
// the machine can, the clock and all chance are the test's. Things are named by their object, or by the end of their
// path where a name alone would fit several: "Close", "ExitPopup/Panel/Close". What can't be done fails the test, and
// so does every error that the game logs unless it is expected: a failed hook, a missing text.
class Play {
public:
	// Opens a scene of the game: "Start" as a player would, any other with the game already loaded. Unless an earlier
	// test has left a game, that is one past the tutorial, with three heroes. No popup greets its player, whose purse
	// is full.
	void open(std::string_view scene);
	// The same with the game of a player who has just begun.
	void openAsNewcomer(std::string_view scene);

	// Puts a template in front of the scene, as another screen would.
	Ref<Object> show(std::string_view name);

	void wait(double seconds);
	// The clock jumps, as if the machine had slept, and the game ticks once. Hours cost no more than a second does.
	void skip(TimeSpan span);
	// Until something can be seen.
	void waitFor(std::string_view name, double seconds = 10);
	// Nobody presses before they have seen what came by itself, or read what they are asked.
	void takeNotice();
	void waitUntil(std::string_view what, const std::function<bool()>& condition, double seconds = 10);

	void tap(std::string_view name);
	void doubleClick(std::string_view name);
	void drag(std::string_view name, Vec2 canvasUnits);
	void type(std::string_view name, std::string text);
	void press(Key key);

	// The pointer step by step: hold("Hero"), wait(1), moveTo("Bench"), letGo().
	void pointAt(std::string_view name);
	void hold(std::string_view name);
	void moveTo(std::string_view name);
	void moveBy(Vec2 canvasUnits);
	void letGo();

	bool sees(std::string_view name);
	// What would take a tap on it instead.
	Ref<Object> coverOf(std::string_view name);
	// What the label says, or the first one below the named thing.
	std::string label(std::string_view name);
	Ref<Object> find(std::string_view name);

	// From here on errors with these words pass, and the test fails if there is none.
	void expectError(std::string words);
	// Whether a line of any level has held these words.
	bool logged(std::string_view words) const;

	void setDate(DateTime local);
	// Its texts must be readable in all languages. It is kept in the folder that TARNWICK_PICTURES names, for people to
	// look at, in the language that TARNWICK_LANGUAGE names; without a folder, nowhere.
	void picture(std::string_view name);

	// Closes the window. A test that ends without this has had its game killed.
	void quit();

	// Runs a test in a process of its own, as the game runs, after all those that it follows; perhaps several times.
	static void alone(const std::string& name, void (*test)(Play&), int sittings = 1);
	// How often the test has run before for this player.
	static int sitting();
	static bool follow(const char* earlier, const char* name);
	// Runs a test in a process of its own on the game that lies in a folder, and leaves it there for the next one.
	// False when it failed.
	static bool goOn(const std::string& name, const std::filesystem::path& playersFolder);

private:
	Play();
	~Play();
	void hear(LogLevel level, std::string_view line);
	void movePointer(Vec2 to);
	void startAside(bool isTaught);
	void frame(bool drawn = false);
	Vec2 screenPoint(std::string_view name);
	void letPlay();

	Application m_application;
	std::string m_held; // what was last pressed
	Vec2 m_heldAt;
	std::set<std::string> m_log;
	std::map<std::string, bool> m_expectedErrors; // and whether each has come
};

// PLAY(BuysGold) { play.open("Game"); play.tap("Shop"); ... }
#define PLAY(Name)                                                                                                     \
	static void play##Name(Play& play);                                                                                \
	TEST(Play, Name) { Play::alone(#Name, play##Name); }                                                               \
	static void play##Name([[maybe_unused]] Play& play)

// The test runs several times, each in a new process, as if its player opened the game again and again.
#define PLAY_IN_SITTINGS(Name, sittings)                                                                               \
	static void play##Name(Play& play);                                                                                \
	TEST(Play, Name) { Play::alone(#Name, play##Name, sittings); }                                                     \
	static void play##Name([[maybe_unused]] Play& play)

// The player of an earlier test opens the game again, at the time at which it was closed. That one may follow another.
// PLAY_AFTER(BuysGold, StillHasIt) { play.open("Start"); ... }
#define PLAY_AFTER(Earlier, Name)                                                                                      \
	[[maybe_unused]] static const bool follows##Name = Play::follow(#Earlier, #Name);                                  \
	PLAY(Name)
