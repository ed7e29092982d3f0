/*
 * Takes both its visibility and its pictures from EventPopup::onOffer. showOffer counts on a
 * bundle being there, which is what isOffered establishes.
 */
#include "events/shop/offers/EventPopupButton.h"

#include "core/Player.h"
#include "frame/menus/ImageSwitcher.h"

LISTED(EventPopupButton)

bool EventPopupButton::isOffered() const {
	const std::optional<CurrentEventBundle> bundle = EventPopup::onOffer(m_bundleType);
	return !Player::instance().tutManager.m_isTutorial && bundle && !bundle->m_shopItems.empty();
}

void EventPopupButton::showOffer() { m_imgSwitcher->setSprites(EventPopup::onOffer(m_bundleType)->m_bundleSprites); }
