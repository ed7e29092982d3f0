/*
 * Passes requests on to Ads and adds what screens share: a message on failure, an analytics event
 * on success, and the removal of availability listeners on scene changes.
 */
#include "shop/ads/AdsController.h"

#include "core/scenes/SceneChangeEventManager.h"
#include "core/texts/ReadXML.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "services/AnalyticsManager.h"
#include "shop/ads/Ads.h"

void AdsController::Init() {
	Event<>& sceneChanged = SceneChangeEventManager::instance().onSceneChanged;
	// Removing it first keeps a repeated Init from adding the listener twice.
	sceneChanged.remove(&onSceneChanged);
	sceneChanged.add(&onSceneChanged);
	Ads::instance().Init();
}

bool AdsController::IsAvailable() { return Ads::instance().IsAvailable(); }

void AdsController::ShowRewardedAd(Action<> failedCallback, Action<> successCallback) {
	Ads::instance().ShowRewardedAd(std::move(failedCallback), std::move(successCallback));
}

void AdsController::WatchFor(const std::string& adId, Action<> onPaid) {
	const auto tellOfFailure = [] {
		GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Game, "tooltip_errornet"));
	};
	// The id and the callback are copied, since the reward may come long after this call has
	// returned.
	ShowRewardedAd(tellOfFailure, [adId, onPaid] {
		AnalyticsManager::LogFirebaseEvent("rewarded_ad", {{"ad_id", adId}});
		onPaid();
	});
}

void AdsController::ShowInterstitial(std::string_view placement) {
	Log::debug("An interstitial is asked for at ", placement);
	Ads::instance().ShowInterstitial();
}

void AdsController::DelayInterstitial() { Ads::instance().DelayInterstitial(); }
