/*
 * Shows a sign with the current event's shop icon and a countdown to its end, hidden without an
 * event or during the tutorial.
 */
#include "events/hall/EventTimer.h"

#include "core/Player.h"
#include "events/EventGoods.h"
#include "events/ZevrinEventManager.h"
#include "frame/widgets/CountdownLabel.h"

LISTED(EventTimer)

void EventTimer::EventCheck() {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	m_sign->setActive(event && !Player::instance().tutManager.m_isTutorial);
	if (!event) return;
	m_icon->setSprite(event->goods().m_shopIcon);
	m_text->countTo(event->m_endTime());
}
