#include "shop/purchase/StoreSheet.h"

#include "core/ZevUtil.h"
#include "services/store/Purse.h"
#include "shop/Purchaser.h"
#include "shop/ShopDatabase.h"
#include "shop/purchase/PurseWait.h"

LISTED(StoreSheet)

void StoreSheet::Show(const LocalStore::Order& order) {
	Window::Show();
	const Ref<ShopItem> item = ShopDatabase::GetItemByID(order.item);
	const std::string amount = item->currencyAmount > 0 ? " x" + ZevUtil::displayNumber(item->currencyAmount) : "";
	m_itemText->setText(item->getTitle() + amount);
	m_priceText->setText(Purchaser::instance().getItemPriceString(order.product));
	m_product = order.product;
	showPurse();
}

void StoreSheet::showPurse() {
	const int held = Purse::open().cents(), rest = held - StorePrices::instance().price(m_product).value_or(0);
	const bool isEnough = rest >= 0;
	m_purseText->setText(Purchaser::moneyText(held));
	m_restText->setText(Purchaser::moneyText(rest));
	m_rest->setActive(isEnough);
	m_wait->showFor(m_product, {this, &StoreSheet::showPurse});
	m_yes->setInteractable(isEnough);
}

void StoreSheet::Accept() {
	LocalStore::instance().accept();
	Hide();
}
