#pragma once

#include "shop/offers/OfferButton.h"

// A button that turns one watched ad into one reward.
class AdsButton : public OfferButton {
public:
	void WatchAd();

protected:
	// By which the diary of events knows the ad.
	virtual std::string adId() const = 0;
	// Whether the reward can be had. It is asked again when the ad pays.
	virtual bool isDue() const = 0;
	virtual void give() = 0;
	// Unless a button knows better: after the tutorial, while the reward is due and an ad is there.
	bool isOffered() const override;

private:
	void created() override;
	void getAdsResult();

	FIELDS(AdsButton)
	OPERATIONS(AdsButton, WatchAd)
};
