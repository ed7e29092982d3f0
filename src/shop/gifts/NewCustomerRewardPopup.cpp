/*
 * Closes the window and then has the whole reward given out.
 */
#include "shop/gifts/NewCustomerRewardPopup.h"

#include "shop/gifts/FirstPurchaseReward.h"

LISTED(NewCustomerRewardPopup)

void NewCustomerRewardPopup::ClaimButton() {
	Hide();
	FirstPurchaseReward::claim();
}
