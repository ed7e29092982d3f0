/*
 * Shows one bundle of a story either with its buy button or, once BoughtBundle is true, with the
 * check mark instead.
 */
#include "story/replay/EventBundleButton.h"

#include "frame/display/ColorManager.h"
#include "shop/Purchaser.h"

LISTED(EventBundleButton)

void EventBundleButton::UpdateButton(const EventQuestGroup& story, bool isOnSale) {
	const Ref<ShopItem> item = story.bundle(m_bundleType);
	object()->setActive(item && isOnSale);
	// A bundle that exists but is off sale is still filled in below, though hidden.
	if (!item) return;
	m_price->setText(item->isCash() ? Purchaser::instance().getItemPriceString(item->SKU) : joined(item->price));
	ColorManager::showPrice(*m_price, item->canPay());
	const bool isOwned = story.BoughtBundle(m_bundleType);
	m_buyButton->setActive(!isOwned);
	m_checkMark->object()->setActive(isOwned);
}
