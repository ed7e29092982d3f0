#include "quests/results/QuestAdOffer.h"

#include "core/texts/ReadXML.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "services/AnalyticsManager.h"
#include "shop/ads/AdsController.h"

LISTED(QuestAdOffer)

namespace {
void tellOfFailedAd() {
	GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Game, "tooltip_errornet"));
}
} // namespace

// The reward is that of the offer for which the ad was asked, whatever the window offers by the time it comes.
void QuestAdOffer::watchAd() {
	AdsController::ShowRewardedAd(tellOfFailedAd, {this, [this, reward = m_reward] {
		                                               AdWatched();
		                                               reward();
	                                               }});
}

void QuestAdOffer::offer(Action<> reward) {
	Show();
	m_reward = std::move(reward);
}

void QuestAdOffer::AdWatched() {
	AnalyticsManager::LogFirebaseEvent("rewarded_ad", {{"ad_id", m_adId}});
	Hide();
}
