/*
 * Waits for interstitials to close, and shows its window when the last showing lies far enough
 * back.
 */
#include "shop/offers/InstantiatorRemoveAdsPopup.h"

#include "core/Player.h"
#include "shop/ads/Ads.h"

LISTED(InstantiatorRemoveAdsPopup)

void InstantiatorRemoveAdsPopup::created() { Ads::OnInterstitialClosed.add(this, &InstantiatorRemoveAdsPopup::Show); }

void InstantiatorRemoveAdsPopup::Show() {
	DateTime& lastShown = Player::instance().m_lastRemoveAdShown;
	// With a cooldown of 2, a popup shown on Monday at 10:00 can return only after 10:00 on
	// Wednesday.
	if (lastShown.addDays(m_dayCooldown) >= ZevrinTimeWrapper::Now())
		return Log::debug("InstantiatorRemoveAdsPopup.Show() -- Too early for Popup.");
	// This writes into the player through the reference, so it must come before the save.
	lastShown = ZevrinTimeWrapper::Now();
	Player::Save(false);
	m_prefab->Show();
}
