/*
 * Switches on one of two looks, by whether the first purchase was made, and passes the item on to
 * the preview inside it.
 */
#include "shop/previews/DisplayGemSmallFirst.h"

#include "core/Player.h"

LISTED(DisplayGemSmallFirst)

void DisplayGemSmallFirst::show(const ShopItem& item) {
	const bool isReturningCustomer = Player::instance().garrison.hasMadeFirstPurchaseRewardBuy;
	const Ref<Object> look = isReturningCustomer ? m_displayCase_gems_small : m_displayCase_gems_small_first;
	look->setActive(true);
	look->findBelow<ItemPreview>()->show(item);
}
