#include "story/replay/EventBundleButton.h"

#include "shop/Purchaser.h"

LISTED(EventBundleButton)

void EventBundleButton::UpdateButton(const EventQuestGroup& story, bool isOnSale) {
	const Ref<ShopItem> item = story.bundle(m_bundleType);
	object()->setActive(item && isOnSale);
	if (!item) return;
	m_price->setText(item->isCash() ? Purchaser::instance().getItemPriceString(item->SKU) : joined(item->price));
	m_buyButton->setActive(!item->isBought());
	m_checkMark->object()->setActive(item->isBought());
}
