/*
 * Keeps a price label in step with one item and starts that item's purchase when pressed, unless
 * the player lacks room for the goods.
 */
#include "shop/purchase/SKUButton.h"

#include "frame/display/ColorManager.h"
#include "heroes/roster/BuyIceboxLimitPopup.h"
#include "shop/Purchaser.h"
#include "shop/ShopDatabase.h"

LISTED(SKUButton)

void SKUButton::created() {
	showPrice();
	// The price drawn above may come before the store is ready, so it is drawn again once the
	// store is.
	Purchaser::OnInitializeComplete.add(this, &SKUButton::showPrice);
}

void SKUButton::setSKU(const std::string& sku) {
	m_SKU = sku;
	showPrice();
}

Ref<ShopItem> SKUButton::shopItem() const { return ShopDatabase::GetItemByID(m_SKU); }

void SKUButton::onButtonClicked() {
	const Ref<ShopItem> item = shopItem();
	if (item->lacksRoom()) return BuyIceboxLimitPopup::ShowAtPurchase();
	item->Buy({this, &SKUButton::onPurchaseComplete});
}

void SKUButton::showPrice() {
	// A button that waits for setSKU has no item to look up yet.
	if (m_SKU.empty()) return;
	m_priceText->setText(Purchaser::instance().getItemPriceString(shopItem()->SKU));
	ColorManager::showPrice(*m_priceText, shopItem()->canPay());
}
