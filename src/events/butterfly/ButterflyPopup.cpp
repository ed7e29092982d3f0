/*
 * Runs the sale that both kinds of visitor share: Show() takes the offer and lets the subclass
 * fill the window, and tryToBuy() leads through funds, second tap and room to the payment.
 */
#include "events/butterfly/ButterflyPopup.h"

#include "frame/display/ColorManager.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/SecondTap.h"
#include "rewards/CurrencyDisplay.h"

LISTED(ButterflyPopup)

void ButterflyPopup::Show(const ButterflyListCat& offer, DateTime leavingTime, Action<> onPurchase) {
	Window::Show();
	// Has to come before present(), which reads m_offer.
	m_offer = offer;
	m_onPurchase = std::move(onPurchase);
	m_ShopItem = present();
	m_price->setText(joined(m_ShopItem->price));
	ColorManager::showPrice(*m_price, m_ShopItem->canAfford());
	m_popupTime->countTo(leavingTime);
}

void ButterflyPopup::tryToBuy() {
	if (!isOnTop()) return;
	if (!m_ShopItem->canAfford()) {
		// The listeners go before Hide(), or closing would call them while the gem shop opens.
		ResetPopupCallback();
		Hide();
		return CurrencyDisplay::GoToShop(TabType::Gems, false);
	}
	// The room is checked after the second tap, so a first tap can't bring up the message about a
	// full house.
	if (!m_secondTap->confirms(m_offer.m_catTypeId) || !checkRoom()) return;
	m_ShopItem->Buy();
	bought();
	// m_onPurchase closes this window, so the listeners are dropped before it is called.
	ResetPopupCallback();
	m_onPurchase();
}
