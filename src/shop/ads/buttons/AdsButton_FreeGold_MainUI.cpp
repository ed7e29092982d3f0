/*
 * Adds the gold to the garrison after the ad and shows it flying in. The button is due while entry
 * 0 of the daily offer isn't taken, and stays away during the tutorial and while the free gems can
 * be had for an ad.
 */
#include "shop/ads/buttons/AdsButton_FreeGold_MainUI.h"

#include "core/Player.h"
#include "goals/daily/DailyOffer.h"
#include "rewards/FlyingReward.h"
#include "shop/ads/AdsController.h"

LISTED(AdsButton_FreeGold_MainUI)

bool AdsButton_FreeGold_MainUI::isDue() const { return !DailyOffer::isTaken(0); }

bool AdsButton_FreeGold_MainUI::isOffered() const {
	const Player& player = Player::instance();
	const bool areGemsOffered = player.notifManager.IsFreeGemAvailable() && AdsController::IsAvailable();
	return !player.tutManager.m_isTutorial && isDue() && !areGemsOffered;
}

void AdsButton_FreeGold_MainUI::give() {
	DailyOffer::openWindow();
	Player::instance().garrison.add(RewardEnum::Gold, m_amount);
	m_flyingReward->Show(m_amount);
}
