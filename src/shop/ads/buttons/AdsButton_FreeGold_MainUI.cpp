#include "shop/ads/buttons/AdsButton_FreeGold_MainUI.h"

#include "core/Player.h"
#include "goals/daily/DailyOffer.h"
#include "rewards/FlyingReward.h"

LISTED(AdsButton_FreeGold_MainUI)

bool AdsButton_FreeGold_MainUI::isDue() const { return !DailyOffer::isTaken(0); }

bool AdsButton_FreeGold_MainUI::isOffered() const {
	return AdsButton::isOffered() && !Player::instance().notifManager.IsFreeGemAvailable();
}

void AdsButton_FreeGold_MainUI::give() {
	DailyOffer::openWindow();
	Player::instance().garrison.add(RewardEnum::Gold, m_amount);
	m_flyingReward->Show(m_amount);
}
