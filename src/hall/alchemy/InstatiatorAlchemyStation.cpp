/*
 * Keeps the house's steam and claim mark in step with the Kettle, on timer ticks and screen
 * changes.
 */
#include "hall/alchemy/InstatiatorAlchemyStation.h"

#include "core/ExternalTimer.h"
#include "frame/screens/ScreenStack.h"
#include "hall/alchemy/Kettle.h"

LISTED(InstatiatorAlchemyStation)

void InstatiatorAlchemyStation::started() {
	ExternalTimer::OnTimerTick.add(this, &InstatiatorAlchemyStation::showKettle);
	ScreenStack::instance().OnChanged.add(this, &InstatiatorAlchemyStation::showKettle);
	showKettle();
	Kettle::scheduleNotification();
}

void InstatiatorAlchemyStation::showKettle() {
	Kettle::followClock();
	m_kettleParticles->setActive(Kettle::formula() != nullptr);
	// Has to precede setActive: the mark is still off only when readiness is new, which limits
	// this to one log entry.
	if (Kettle::isReady() && !m_claimNotif->active()) Log::info("AlchemyStation.cs stopCrafting()");
	m_claimNotif->setActive(Kettle::isReady());
}
