#include "quests/results/QuestAdOffer.h"

#include "shop/ads/AdsController.h"

LISTED(QuestAdOffer)

// The reward is that of the offer for which the ad was asked, whatever the window offers by the time it comes.
void QuestAdOffer::watchAd() {
	const auto pay = [this, reward = m_reward] {
		Hide();
		reward();
	};
	AdsController::WatchFor(m_adId, {this, pay});
}

void QuestAdOffer::offer(Action<> reward) {
	Show();
	m_reward = std::move(reward);
}
