#pragma once

#include "engine/interface/Button.h"
#include "shop/ads/buttons/AdsButton.h"

class CountdownLabel;
class FlyingReward;
class Shop;

// A few gems for an ad, once in each calendar day.
class AdsButton_FreeGem_MainUI : public AdsButton {
protected:
	std::string adId() const override { return "FreeGems"; }
	bool isDue() const override;
	void give() override;

private:
	int m_amount = 5;
	Ref<FlyingReward> m_flyingReward;

	FIELDS(AdsButton_FreeGem_MainUI, m_amount, m_flyingReward)
};

// The same gems in the shop, where the button stays once they are taken and counts down to the next.
class AdsButton_FreeGem : public AdsButton_FreeGem_MainUI {
	bool isOffered() const override;
	void showOffer() override;

	Ref<Button> m_button;
	Ref<CountdownLabel> m_buttonText;
	Ref<Shop> m_shop;

	FIELDS(AdsButton_FreeGem, m_button, m_buttonText, m_shop)
};
