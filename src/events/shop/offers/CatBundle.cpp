/*
 * Shows the hero that the buy button sells. The button's listener closes the window, and for an
 * event's offer the end of the countdown does so too.
 */
#include "events/shop/offers/CatBundle.h"

#include "events/ZevrinEventManager.h"
#include "events/shop/offers/EventCatHolder.h"
#include "frame/widgets/CountdownLabel.h"
#include "shop/ShopItem.h"
#include "shop/purchase/SKUButton.h"

LISTED(CatBundle)
LISTED(EventCatBundle)

void CatBundle::created() {
	m_hero->show(*m_buyButton->shopItem());
	m_buyButton->AddListener({this, &CatBundle::Hide});
}

void EventCatBundle::opened() {
	m_time->countTo(ZevrinEventManager::eventEndTime(m_eventName), {this, &EventCatBundle::Hide});
}
