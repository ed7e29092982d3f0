/*
 * Switches a list of objects on while the named event is live, and can hold them back during the
 * tutorial.
 */
#include "events/hall/EventGameObject.h"

#include "core/Player.h"
#include "events/ZevrinEventManager.h"

LISTED(EventGameObject)

void EventGameObject::EventCheck() {
	const bool waits = m_tutorialCheck && Player::instance().tutManager.m_isTutorial;
	const bool isShown = !waits && ZevrinEventManager::isEventLive(m_eventName);
	for (const Ref<Object>& thing : m_objects) thing->setActive(isShown);
}
