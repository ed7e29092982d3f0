#include "events/shop/EventShopButton.h"

#include "core/Player.h"
#include "events/EventGoods.h"
#include "events/ZevrinEventManager.h"
#include "events/roulette/EventRouletteMenu.h"

LISTED(EventShopButton)

bool EventShopButton::isOffered() const {
	return !Player::instance().tutManager.m_isTutorial && ZevrinEventManager::isAnyEventLive();
}

void EventShopButton::showOffer() {
	m_mainUIButton_img->setSprite(ZevrinEventManager::GetCurrentEvent()->goods().m_shopIcon);
	m_eventboxNotifi->setActive(EventRouletteMenu::isGoldTurnAdvised());
}
