/*
 * Answers a tap by locking the button, counting the touch and playing the sparks, if there are
 * any.
 */
#include "heroes/effects/TouchFlame.h"

#include "core/Player.h"

LISTED(TouchFlame)

void TouchFlame::TapFlame() {
	m_secretButton->setInteractable(false);
	++Player::instance().stats().mainhall.touchedFlame;
	if (m_sparkEffect) m_sparkEffect->play();
}
