/*
 * Runs an ad for a subclass's reward: WatchAd asks isDue before the ad, and getAdsResult asks
 * again before it gives, saves and refreshes.
 */
#include "shop/ads/buttons/AdsButton.h"

#include "core/Player.h"
#include "shop/ads/AdsController.h"

LISTED(AdsButton)

void AdsButton::created() {
	AdsController::onAdAvailableCallback.add(this, [this] { refresh(); });
	OfferButton::created();
}

void AdsButton::WatchAd() {
	if (isDue()) AdsController::WatchFor(adId(), {this, &AdsButton::getAdsResult});
}

bool AdsButton::isOffered() const {
	return !Player::instance().tutManager.m_isTutorial && isDue() && AdsController::IsAvailable();
}

void AdsButton::getAdsResult() {
	// The reward may have been taken or have lapsed while the ad ran.
	if (!isDue()) return;
	give();
	Player::Save(false);
	refresh();
}
