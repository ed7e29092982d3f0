/*
 * Shows the fireworks around New Year and records once that the player was there.
 */
#include "events/hall/NewYearsFireWork.h"

#include "core/Player.h"

LISTED(NewYearsFireWork)

void NewYearsFireWork::EventCheck() {
	const DateTime inAnHour = ZevrinTimeWrapper::Now().addHours(1);
	// The shift by an hour makes one range of two: 23:00 to 00:59 become hours 0 and 1 of day 1.
	const bool isTurnOfYear = inAnHour.dayOfYear() == 1 && inAnHour.hour() < 2;
	m_fireworks->setActive(isTurnOfYear);
	if (!isTurnOfYear || Player::instance().checkStats().events.playedOnNewYears) return;
	Player::instance().stats().events.playedOnNewYears = true;
	Player::Save(false);
}
