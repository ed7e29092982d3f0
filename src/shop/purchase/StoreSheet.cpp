#include "shop/purchase/StoreSheet.h"

#include "shop/Purchaser.h"
#include "shop/ShopDatabase.h"

LISTED(StoreSheet)

void StoreSheet::Show(const LocalStore::Order& order) {
	Window::Show();
	m_itemText->setText(ShopDatabase::GetItemByID(order.item)->getTitle());
	m_priceText->setText(Purchaser::instance().getItemPriceString(order.product));
}

void StoreSheet::Accept() {
	LocalStore::instance().accept();
	Hide();
}
