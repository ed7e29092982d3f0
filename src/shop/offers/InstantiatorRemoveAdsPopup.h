#pragma once

#include "shop/offers/PurchaseAdPopup.h"

// After an interstitial, and not too often, tells the player that any purchase ends them. While the welcome for a first
// purchase is to be had, which says so too, that comes in its place, as soon as the purse can pay for it: nobody is to
// spend on less what it takes.
class InstantiatorRemoveAdsPopup : public Component {
	void created() override;
	void Show();

	int m_dayCooldown = 2;
	Lazy<Window> m_prefab;
	Ref<PurchaseAdPopup> m_welcome; // a template

	FIELDS(InstantiatorRemoveAdsPopup, m_dayCooldown, m_prefab, m_welcome)
};
