#include "shop/purchase/StoreSheet.h"

#include "core/ZevUtil.h"
#include "shop/Purchaser.h"
#include "shop/ShopDatabase.h"

LISTED(StoreSheet)

void StoreSheet::Show(const LocalStore::Order& order) {
	Window::Show();
	const Ref<ShopItem> item = ShopDatabase::GetItemByID(order.item);
	const std::string amount = item->currencyAmount > 0 ? " x" + ZevUtil::displayNumber(item->currencyAmount) : "";
	m_itemText->setText(item->getTitle() + amount);
	m_priceText->setText(Purchaser::instance().getItemPriceString(order.product));
}

void StoreSheet::Accept() {
	LocalStore::instance().accept();
	Hide();
}
