#pragma once

#include "engine/base/Geometry.h"

// Watches the hand that carries a hero: whether it shakes, and where its last stroke began.
class Shaking {
public:
	explicit Shaking(Vec2 hand) : m_firstPressPos(hand) {}

	// Once in each frame, with how far the hand went to the right in it. True at each third change of direction.
	bool follow(Vec2 hand, float move, float seconds);
	// The way of the hand since it last turned or rested, which is what it throws with.
	Vec2 stroke(Vec2 hand) const { return hand - m_firstPressPos; }

private:
	void rest(Vec2 hand, float seconds);

	Vec2 m_firstPressPos;
	bool m_goesRight = false;
	int m_turns = 0;
	float m_secondsAtRest = 0, m_secondsCounted = 0;
};
