#pragma once

#include "engine/base/DateTime.h"
#include "tests/play/Play.h"
#include "tests/play/year/Temper.h"

class Control;

// A sensible, friendly player: looks around, presses what can be seen and reached, reads what there is to read, and
// takes a moment for each of it. What is locked, covered or not there is no failure, but left for later.
class Gamer {
public:
	Gamer(Play& play, const Temper& temper) : m_play(play), m_temper(temper) {}

	const Temper& temper() const { return m_temper; }

	bool sees(std::string_view name) { return m_play.sees(name); }
	Ref<Object> find(std::string_view name) { return m_play.find(name); }
	// What a label says; empty if it can't be seen.
	std::string reads(std::string_view label);
	// The first number that it says, or 0.
	int number(std::string_view label);
	// Whether a picture is one of those whose names begin like that.
	bool showsPicture(std::string_view name, std::string_view beginning);
	// Buttons turn grey when there is something in the way, such as a price.
	bool isWithinReach(std::string_view button);
	// True if there was something to press. Scrolls to it first.
	bool press(std::string_view name);
	bool press(Ref<Object> thing);
	void press(Key key);
	// Taps twice, where the second one confirms.
	bool pressTwice(std::string_view name);
	// Goes through the yard until the thing is well in sight.
	bool walkTo(std::string_view thing);
	// Presses a key without any thought.
	void hit(Key key);
	// Takes the next thing that the window in front has for nothing or for an ad. False when there is none.
	bool takeGift();
	// Lifts somebody up and shakes them.
	void shake(const Object& hero);
	// Looks on while the game goes on.
	void watch(double seconds) { m_play.wait(seconds); }

	// How often a thing, by its path, was pressed since the player sat down.
	int pressesOf(const std::string& path) const;

	// The window in front; the scene's own if there is no other.
	static std::string windowInFront();
	static bool isHome();
	// Does what the window in front asks for: reads on, takes the gift, puts it away.
	void answer();
	// Answers until this window is in front, or nothing but the hall is left. True for the window.
	bool returnTo(std::string_view window);
	void goHome() { returnTo(""); }

	// The time with the game, which waiting uses up as well, and the time until the next sitting.
	void sitDown(TimeSpan time, TimeSpan timeAway);
	TimeSpan timeAway() const { return m_timeAway; }
	bool hasTime() const;
	TimeSpan timeLeft() const;
	void rest(TimeSpan span);

	// All windows that were ever in front.
	const std::set<std::string>& windowsSeen() const { return m_windowsSeen; }

private:
	void think(double seconds);
	void look();
	bool tapAt(const Object& thing);

	Play& m_play;
	const Temper& m_temper;
	DateTime m_end;
	TimeSpan m_timeAway;
	std::string m_scene;
	std::map<std::string, int> m_presses;
	std::set<std::string> m_windowsSeen;
};
