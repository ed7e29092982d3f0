/*
 * Offers the event's shop in the hall while an event is live and the tutorial is over, and marks
 * the button when a roulette turn is advised.
 */
#include "events/shop/EventShopButton.h"

#include "core/Player.h"
#include "events/EventGoods.h"
#include "events/ZevrinEventManager.h"
#include "events/roulette/EventRouletteMenu.h"

LISTED(EventShopButton)

bool EventShopButton::isOffered() const {
	return !Player::instance().tutManager.m_isTutorial && ZevrinEventManager::isAnyEventLive();
}

DateTime EventShopButton::offeredUntil() const {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	return event ? event->m_endTime() : DateTime::max();
}

void EventShopButton::showOffer() {
	// Reads the current event without a null check, so this must run just while isOffered holds.
	m_mainUIButton_img->setSprite(ZevrinEventManager::GetCurrentEvent()->goods().m_shopIcon);
	m_eventboxNotifi->setActive(EventRouletteMenu::isTurnAdvised());
}
