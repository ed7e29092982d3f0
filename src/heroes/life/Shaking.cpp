/*
 * Counts the turns of a hand frame by frame and remembers where its present stroke began.
 */
#include "heroes/life/Shaking.h"

bool Shaking::follow(Vec2 hand, float move, float seconds) {
	if (move == 0) {
		rest(hand, seconds);
	} else if ((move > 0) != m_goesRight) {
		m_goesRight = move > 0;
		m_firstPressPos = hand;
		m_secondsAtRest = 0;
		++m_turns;
	}
	m_secondsCounted += seconds;

	constexpr int turnsOfAShake = 3;
	if (m_turns < turnsOfAShake) return false;
	m_turns = 0;
	return true;
}

void Shaking::rest(Vec2 hand, float seconds) {
	constexpr float strokeEndsAfter = 0.1f, turnsForgottenAfter = 3;
	// Rest counts as facing left, so from here right, left, right makes three turns, while a first
	// move to the left makes none.
	m_goesRight = false;
	if (m_secondsAtRest >= strokeEndsAfter) {
		m_firstPressPos = hand;
		m_secondsAtRest = 0;
	}
	if (m_secondsCounted >= turnsForgottenAfter) {
		m_turns = 0;
		m_secondsCounted = 0;
	}
	m_secondsAtRest += seconds;
}
