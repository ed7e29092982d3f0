#include "shop/offers/InstantiatorRemoveAdsPopup.h"

#include "core/Player.h"
#include "shop/Purchaser.h"
#include "shop/ads/Ads.h"

LISTED(InstantiatorRemoveAdsPopup)

void InstantiatorRemoveAdsPopup::created() { Ads::OnInterstitialClosed.add(this, &InstantiatorRemoveAdsPopup::Show); }

void InstantiatorRemoveAdsPopup::Show() {
	if (!Purchaser::canPay("sku.tw.gems.extrasmall")) return; // the least that it leads to
	DateTime& lastShown = Player::instance().m_lastRemoveAdShown;
	if (lastShown.addDays(m_dayCooldown) >= ZevrinTimeWrapper::Now())
		return Log::debug("InstantiatorRemoveAdsPopup.Show() -- Too early for Popup.");
	lastShown = ZevrinTimeWrapper::Now();
	Player::Save(false);
	m_prefab->Show();
}
