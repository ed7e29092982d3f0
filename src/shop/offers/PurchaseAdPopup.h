#pragma once

#include "engine/base/DateTime.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "shop/ShopItem.h"
#include "shop/screen/ShopManager.h"

class PurseWait;
class RewardHolder;

// A window that advertises one item and sells it on the spot. Its template says to whom, and when.
class PurchaseAdPopup : public Window {
public:
	// Whether it suits the player today. This may be asked of the template itself.
	bool isDue() const;
	bool canPay() const;

	void Show() override;
	void BuyButtonClicked();

private:
	bool isEligible() const;
	bool qualifies() const;
	void closeWhenOver();
	void setBuyButton();
	void goToShop();

	std::string sku;
	int maxLevel = 5;
	bool isTimeGated = false;
	int startYear = 0, startMonth = 0, startDay = 0;

	// What it is: each kind is offered until the player has what it brings.
	bool isGemCard = false, isFirstPurchase = false, isGetSocialSpecialOffer = false,
	     isGetSocialRetentionReward = false;
	std::string eventID; // the event whose pack it sells

	// Where its button leads while the store doesn't answer.
	ShopManager::ShopType shopType = ShopManager::ShopType::Shop;
	std::string shopTab;

	Ref<Label> m_priceText;
	Ref<PurseWait> m_wait;
	Ref<Label> m_shavedPriceText; // the price before so much was taken off; may be unset
	float m_shavedPercent = 0.8f;
	Ref<Object> m_previewHolder; // for the item's own preview; may be unset
	Ref<RewardHolder> m_gifts;   // may be unset

	Ref<ShopItem> m_item;

	FIELDS(PurchaseAdPopup, sku, maxLevel, isTimeGated, startYear, startMonth, startDay, isGemCard, isFirstPurchase,
	       isGetSocialSpecialOffer, isGetSocialRetentionReward, eventID, shopType, shopTab, m_priceText, m_wait,
	       m_shavedPriceText, m_shavedPercent, m_previewHolder, m_gifts)
	OPERATIONS(PurchaseAdPopup, BuyButtonClicked)
};
