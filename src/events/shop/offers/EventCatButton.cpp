/*
 * Ties a hall button to one named event: the same name decides whether it is offered, outside the
 * tutorial, and when its countdown ends.
 */
#include "events/shop/offers/EventCatButton.h"

#include "core/Player.h"
#include "events/ZevrinEventManager.h"
#include "frame/widgets/CountdownLabel.h"

LISTED(EventCatButton)

bool EventCatButton::isOffered() const {
	return !Player::instance().tutManager.m_isTutorial && ZevrinEventManager::isEventLive(m_eventName);
}

DateTime EventCatButton::offeredUntil() const { return ZevrinEventManager::eventEndTime(m_eventName); }

void EventCatButton::showOffer() { m_mainUItext->countTo(offeredUntil()); }
