#pragma once

#include "engine/assets/Lazy.h"
#include "events/shop/EventShopPanel.h"
#include "frame/screens/PopupInstantiator.h"

// The event's shop as the ShopManager sees it: closed while no event is live. Its tabs go by the names of
// EventShopTabType. It also hands out a prize of the roulette whose event has ended before it was claimed.
class InstantiatorEventShop : public PopupInstantiator {
public:
	bool Show(const std::string& tab) override;
	// Who leaves the shops altogether may get a last offer.
	void Hide(bool showingOther) override;

private:
	void update() override;
	void shopClosed() { PopupInstantiator::Hide(false); }

	Lazy<EventShopPanel> m_prefab;

	FIELDS(InstantiatorEventShop, m_prefab)
};
