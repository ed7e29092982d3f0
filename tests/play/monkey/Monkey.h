#pragma once

#include "engine/base/Random.h"
#include "tests/play/Play.h"

class Control;

// Plays without sense: presses, drags, types, resizes the window and turns the clock, all by one seed. It prefers what
// it has pressed least, and so finds its way into every corner.
class Monkey {
public:
	Monkey(Play& play, int seed) : m_play(play), m_chance(seed) {}

	// Gives so many inputs, and checks the player's record along the way.
	void play(int inputs);
	// Fails the test unless Escape alone leads back to a hall in which time passes.
	void expectWayHome();

private:
	void act();
	void pressSomething();
	void tapAt(Vec2 point);
	void drag();
	void pressKey();
	void type();
	void resize();
	void turnClock();
	void expectSoundRecord();

	Vec2 anyPoint();
	int below(int limit) { return m_chance.range(0, limit); }
	void note(const std::string& deed);

	Play& m_play;
	Random m_chance;
	std::map<std::string, int> m_presses; // by what was pressed
};
