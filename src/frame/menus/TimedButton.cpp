/*
 * Decides anew whether the object is active at the start, at each tick of the timer and when the
 * tutorial is completed.
 */
#include "frame/menus/TimedButton.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"

LISTED(TimedButton)

void TimedButton::started() {
	Player::bind(this,
	             [this] { Player::instance().tutManager.OnTutorialComplete.add(this, &TimedButton::checkButton); });
	ExternalTimer::OnTimerTick.add(this, &TimedButton::checkButton);
	checkButton();
}

void TimedButton::checkButton() {
	const DateTime now = ZevrinTimeWrapper::Now();
	// Both bounds are exclusive: at exactly m_startDate or m_endDate the object is hidden.
	object()->setActive(!Player::instance().tutManager.m_isTutorial && now > m_startDate && now < m_endDate);
}
