/*
 * Counts taps within a window that opens with the first and isn't prolonged by later ones.
 */
#include "heroes/effects/BlowfishTrigger.h"

#include "engine/interface/Interface.h"

LISTED(BlowfishTrigger)

void BlowfishTrigger::submit() {
	constexpr int tapsNeeded = 3;
	constexpr double secondsAllowed = 3;
	// After a tap at second 0, one at 2.9 still counts; one at 3 begins a new count.
	if (Interface::timeOfInput() >= m_countEndsAt) clicks = 0;
	if (++clicks == 1) m_countEndsAt = Interface::timeOfInput() + secondsAllowed;
	if (clicks < tapsNeeded) return animator->setTrigger("Flinch");
	animator->setTrigger("BlowUp");
	clicks = 0;
}
