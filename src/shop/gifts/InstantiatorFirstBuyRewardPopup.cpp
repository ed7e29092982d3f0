/*
 * Leads the player from the offer of the pack to the claim of its reward, with the same Show() for
 * both. FirstPurchaseReward::isWaiting() decides which of the two opens, and whether the mark on
 * the button is lit.
 */
#include "shop/gifts/InstantiatorFirstBuyRewardPopup.h"

#include "core/Player.h"
#include "core/rewards/TheRedeemer.h"
#include "shop/ShopDatabase.h"
#include "shop/gifts/FirstPurchaseReward.h"
#include "shop/gifts/NewCustomerRewardPopup.h"
#include "shop/purchase/PopupDisplayCase.h"

LISTED(InstantiatorFirstBuyRewardPopup)

void InstantiatorFirstBuyRewardPopup::created() {
	TheRedeemer::OnDefaultRedeem.add(this, &InstantiatorFirstBuyRewardPopup::onFirstPurchase);
	// This override replaces the base's method, so the base's own setup has to be called here.
	OfferButton::created();
}

bool InstantiatorFirstBuyRewardPopup::isOffered() const {
	const Player& player = Player::instance();
	return !player.tutManager.m_isTutorial && !player.garrison.hasClaimedFirstPurchaseReward;
}

void InstantiatorFirstBuyRewardPopup::showOffer() { m_notifImg->setActive(FirstPurchaseReward::isWaiting()); }

void InstantiatorFirstBuyRewardPopup::Show() {
	if (FirstPurchaseReward::isWaiting()) return lazy<NewCustomerRewardPopup>()->Show();
	lazy<PopupDisplayCase>()->Show(ShopDatabase::GetItemByID(FirstPurchaseReward::qualifyingItem));
}

void InstantiatorFirstBuyRewardPopup::onFirstPurchase(Ref<ShopItem> item) {
	// Every default redeem comes through here, so the item is checked as well. As the reward is
	// waiting, Show() opens it and not the pack.
	if (TheRedeemer::isIncludedInFirstPurchaseReward(item->SKU) && FirstPurchaseReward::isWaiting()) Show();
}
