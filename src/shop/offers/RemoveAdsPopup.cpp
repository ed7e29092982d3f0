/*
 * Closes itself, then opens the shop at its gems tab.
 */
#include "shop/offers/RemoveAdsPopup.h"

#include "rewards/CurrencyDisplay.h"

LISTED(RemoveAdsPopup)

void RemoveAdsPopup::GoToShop() {
	Hide();
	CurrencyDisplay::GoToShop(TabType::Gems);
}
