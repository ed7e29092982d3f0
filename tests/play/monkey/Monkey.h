#pragma once

#include "engine/base/Random.h"
#include "tests/play/Play.h"

#include <deque>

class PointerTarget;

// Plays without sense: presses, drags, types, resizes the window and turns the clock, all by one seed. It prefers what
// it has pressed least, and so finds its way into every corner.
class Monkey {
public:
	Monkey(Play& play, int seed);
	// Tells what it did last, if the test has failed.
	~Monkey();

	// Gives so many inputs, and checks the player's record along the way. Fewer if it leaves the game.
	void play(int inputs);
	// Goes on to the game if the monkey has stayed on the title.
	void enterGame();
	// Fails the test unless Escape alone leads back to a hall in which time passes.
	void expectWayHome();

	int inputs() const { return m_inputs; }
	// The scenes and windows that it has seen.
	const std::set<std::string>& places() const { return m_places; }

private:
	void act();
	bool followLesson();
	bool playMinigame();
	void pressSomething();
	void tap(const PointerTarget& target, Vec2 point);
	void tapAt(Vec2 point);
	void drag(Vec2 from, Vec2 to);
	void pressKey();
	void type();
	void resize();
	void leaveWindow();
	void turnClock();

	void letTimePass();
	void lookAround();
	void expectSoundPurse();
	void expectSoundSave();
	void expectAllIsKept();

	Vec2 anyPoint();
	int below(int limit) { return m_chance.range(0, limit); }
	void note(std::string deed);

	Play& m_play;
	Random m_chance;
	int m_inputs = 0;
	int m_wildness = 0;                   // how many of a hundred inputs are not aimed at anything
	std::map<std::string, int> m_presses; // by what was pressed
	std::set<std::string> m_places;
	std::deque<std::string> m_deeds; // the last ones
};
