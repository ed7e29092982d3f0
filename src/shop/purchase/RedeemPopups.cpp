/*
 * Ties the events of the store and of redeeming to the windows that answer them: created signs up
 * once for each, and every handler picks a window and shows it. The cheers are new copies each
 * time, so one can open while another is still up, whereas the store's sheet is shared.
 */
#include "shop/purchase/RedeemPopups.h"

#include "core/rewards/TheRedeemer.h"
#include "shop/outfits/PopupPurchaseCompleteGuildLeaderOutfitBox.h"
#include "shop/purchase/PopupPurchaseCompleteContract.h"
#include "shop/purchase/PopupPurchaseCompleteDefault.h"
#include "shop/purchase/StoreSheet.h"

LISTED(RedeemPopups)

void RedeemPopups::created() {
	LocalStore::instance().OnAsking.add(this, &RedeemPopups::StoreAsks);
	TheRedeemer::OnDefaultRedeem.add(this, &RedeemPopups::DefaultRedeem);
	TheRedeemer::OnContractRedeem.add(this, &RedeemPopups::ContractRedeem);
	OutfitBoxDraw::OnOpened.add(this, &RedeemPopups::OutfitBoxRedeem);
}

void RedeemPopups::StoreAsks(const LocalStore::Order& order) { lazy<StoreSheet>()->Show(order); }

void RedeemPopups::DefaultRedeem(Ref<ShopItem> item) {
	using Cheer = PopupPurchaseCompleteDefault;
	// Goods paid for in event materials get a cheer of their own.
	const bool isOfEvent = item->currencyType == CurrencyType::EventMaterials;
	(isOfEvent ? Lazy<Cheer>("EventMaterialCheer") : lazy<Cheer>()).another()->Show(*item);
}

void RedeemPopups::ContractRedeem(Ref<ShopItem> item, Ref<CatData> hero) {
	// A box that the item names itself goes before the common one.
	const auto& own = item->purchaseCompletePrefab;
	(own.isSet() ? own : lazy<PopupPurchaseCompleteContract>()).another()->Show(*item, hero);
}

void RedeemPopups::OutfitBoxRedeem(const OutfitBoxDraw& draw) {
	lazy<PopupPurchaseCompleteGuildLeaderOutfitBox>().another()->Show(draw);
}
