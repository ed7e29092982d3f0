#include "shop/ads/buttons/AdsButton_FreeGold_MainUI.h"

#include "core/Player.h"
#include "rewards/FlyingReward.h"

LISTED(AdsButton_FreeGold_MainUI)

bool AdsButton_FreeGold_MainUI::isDue() const {
	const Player& player = Player::instance();
	return !player.m_dailyResourceCollect[0] || player.m_dailyResourceCollectDate <= ZevrinTimeWrapper::Now();
}

bool AdsButton_FreeGold_MainUI::isOffered() const {
	return AdsButton::isOffered() && !Player::instance().notifManager.IsFreeGemAvailable();
}

void AdsButton_FreeGold_MainUI::give() {
	constexpr int hoursOfAnOffer = 8;
	Player& player = Player::instance();
	player.m_dailyResourceCollect = {true, false, false};
	player.m_dailyResourceCollectDate = ZevrinTimeWrapper::Now().addHours(hoursOfAnOffer);
	player.garrison.add(RewardEnum::Gold, m_amount);
	m_flyingReward->Show(m_amount);
}
