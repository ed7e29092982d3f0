#include "heroes/effects/BlowfishTrigger.h"

LISTED(BlowfishTrigger)

void BlowfishTrigger::submit() {
	constexpr int tapsNeeded = 3;
	constexpr double secondsAllowed = 3;
	if (Time::now() >= m_countEndsAt) clicks = 0;
	if (++clicks == 1) m_countEndsAt = Time::now() + secondsAllowed;
	if (clicks < tapsNeeded) return animator->setTrigger("Flinch");
	animator->setTrigger("BlowUp");
	clicks = 0;
}
