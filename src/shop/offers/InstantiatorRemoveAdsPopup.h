#pragma once

#include "frame/screens/Window.h"
#include "shop/ShopItem.h"

// After an interstitial, and not too often, tells the player that any purchase ends them.
class InstantiatorRemoveAdsPopup : public Component {
	void created() override;
	void Show();

	int m_dayCooldown = 2;
	Lazy<Window> m_prefab;
	Ref<ShopItem> m_leastOffer; // that it leads to

	FIELDS(InstantiatorRemoveAdsPopup, m_dayCooldown, m_prefab, m_leastOffer)
};
