#pragma once

#include "shop/offers/OfferButton.h"

class ShopItem;

// The button of the thanks for a first purchase. It offers the pack that earns them, and then the thanks themselves,
// which also open right after that purchase.
class InstantiatorFirstBuyRewardPopup : public OfferButton {
public:
	void Show();

private:
	void created() override;
	bool isOffered() const override;
	void showOffer() override;
	void onFirstPurchase(Ref<ShopItem> item);

	Ref<Object> m_notifImg;

	FIELDS(InstantiatorFirstBuyRewardPopup, m_notifImg)
	OPERATIONS(InstantiatorFirstBuyRewardPopup, Show)
};
