/*
 * Keeps the stall's mark up to date on timer ticks and whenever the screen stack changes, and
 * schedules the notification for a saved exchange at the start.
 */
#include "hall/market/InstantiatorMaterialConverter.h"

#include "core/ExternalTimer.h"
#include "frame/screens/ScreenStack.h"
#include "hall/market/Exchange.h"

LISTED(InstantiatorMaterialConverter)

void InstantiatorMaterialConverter::started() {
	ExternalTimer::OnTimerTick.add(this, &InstantiatorMaterialConverter::showMark);
	ScreenStack::instance().OnChanged.add(this, &InstantiatorMaterialConverter::showMark);
	showMark();
	RunningExchange::scheduleNotification();
}

void InstantiatorMaterialConverter::showMark() {
	// Corrects the end time first, as isDone judges by it.
	RunningExchange::followClock();
	m_worldNotif->setActive(RunningExchange::isDone());
}
