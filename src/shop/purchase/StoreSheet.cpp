/*
 * Puts an order to the player and settles it by the answer. Show fills in the item and price and
 * remembers the product, and showPurse works out from it whether the purse is enough. Accept takes
 * the order, while closing the window cancels it.
 */
#include "shop/purchase/StoreSheet.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "frame/screens/ScreenStack.h"
#include "frame/widgets/WhileShown.h"
#include "services/store/Purse.h"
#include "shop/Purchaser.h"
#include "shop/ShopDatabase.h"
#include "shop/purchase/PurseWait.h"

LISTED(StoreSheet)

void StoreSheet::Show(const LocalStore::Order& order) {
	// Read before Window::Show, because afterwards this sheet may itself be the top window.
	const Ref<Window> seller = ScreenStack::instance().top();
	Window::Show();
	if (seller) WhileShown::listen(object(), seller->OnClosed, this, &StoreSheet::Hide); // an offer may end meanwhile
	const Ref<ShopItem> item = ShopDatabase::GetItemByID(order.item);
	const std::string amount = item->currencyAmount > 0 ? " x" + ZevUtil::displayNumber(item->currencyAmount) : "";
	m_itemText->setText(item->getTitle() + amount);
	m_priceText->setText(Purchaser::instance().getItemPriceString(order.product));
	m_product = order.product;
	showPurse();
}

void StoreSheet::showPurse() {
	// With 500 cents held and a price of 399, the rest is 101 and yes can be pressed. With 300
	// held it is -99, so the rest is hidden and yes is disabled.
	const int held = Purse::open().cents(), rest = held - StorePrices::instance().price(m_product).value_or(0);
	const bool isEnough = rest >= 0;
	m_purseText->setText(Purchaser::moneyText(held));
	m_restText->setText(Purchaser::moneyText(rest));
	m_rest->setActive(isEnough);
	m_wait->showFor(m_product, {this, &StoreSheet::showPurse});
	m_yes->setInteractable(isEnough);
}

void StoreSheet::Accept() {
	// Must come before Hide, since closing the window calls cancel.
	LocalStore::instance().accept();
	Player::SaveNow(); // the receipt lasts until the goods come, and that may be in another run
	Hide();
}
