#pragma once

#include "engine/assets/Lazy.h"
#include "frame/screens/PopupInstantiator.h"
#include "shop/screen/Shop.h"

// The main shop as the ShopManager sees it. It is always open for business.
class InstantiatorShop : public PopupInstantiator {
public:
	bool Show(const std::string& tab) override;
	void Hide(bool showingOther) override;
	// Whether the player can afford a hero box or an upgrade.
	bool ShowNotification() override;

	void ShowResourceMessage(TabType type) { m_prefab->ShowResourceMessage(type); }

private:
	void shopClosed() { PopupInstantiator::Hide(false); }

	Lazy<Shop> m_prefab;

	FIELDS(InstantiatorShop, m_prefab)
};
