#pragma once

#include "shop/ads/buttons/AdsButton.h"

class FlyingReward;

// Gold for an ad, in the place of the free gems while their button is away. It is the ad card of the daily offer, and
// comes back when that offer does.
class AdsButton_FreeGold_MainUI : public AdsButton {
	std::string adId() const override { return "DailyResourceCollect"; }
	bool isDue() const override;
	bool isOffered() const override;
	void give() override;

	int m_amount = 0;
	Ref<FlyingReward> m_flyingReward;

	FIELDS(AdsButton_FreeGold_MainUI, m_amount, m_flyingReward)
};
