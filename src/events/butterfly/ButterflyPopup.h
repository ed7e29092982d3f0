#pragma once

#include "engine/interface/Label.h"
#include "events/butterfly/ButterflyListCat.h"
#include "frame/screens/Window.h"
#include "shop/ShopItem.h"

class CountdownLabel;
class SecondTap;

// What a visitor has for sale, for gems and a second tap. It is there for one look only.
class ButterflyPopup : public Window {
public:
	using Window::Show;
	void Show(const ButterflyListCat& offer, DateTime leavingTime, Action<> onPurchase);
	void tryToBuy();

protected:
	// Fills the window, and names the item that pays for the offer.
	virtual Ref<ShopItem> present() = 0;
	// False, once the player is told, when there is no room for it.
	virtual bool checkRoom() { return true; }
	// Follows the payment.
	virtual void bought() = 0;

	ButterflyListCat m_offer;
	Ref<Label> m_nameText;

private:
	// Something else has the stage once it closes, and nobody waits for that any more.
	void ResetPopupCallback() { OnClosed.removeAll(); }

	Ref<CountdownLabel> m_popupTime;
	Ref<Label> m_price;
	Ref<SecondTap> m_secondTap;

	Ref<ShopItem> m_ShopItem;
	Action<> m_onPurchase;

	FIELDS(ButterflyPopup, m_nameText, m_popupTime, m_price, m_secondTap)
	OPERATIONS(ButterflyPopup, tryToBuy)
};
